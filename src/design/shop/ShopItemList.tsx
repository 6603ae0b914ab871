export default function ShopItemList() {
  return null;
}
