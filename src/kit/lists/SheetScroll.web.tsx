export { ScrollView as SheetScroll } from '../basics/ScrollView';
