import type {
  CartGroup,
  CartLine,
  InvalidGroup,
  LineChange,
  LineChanges,
  LineGroup,
  MallPromotionGroup,
  PromotionGroup,
  ShopGroup,
  ValidGroup,
} from '../records';

type Group = ValidGroup | InvalidGroup | ShopGroup | MallPromotionGroup | PromotionGroup | LineGroup;

/** Maps the cart's lines. Removes lines that map to undefined, and groups left without lines. */
function mapLines(
  cart: CartGroup,
  mapLine: (line: CartLine, group: LineGroup) => CartLine | undefined,
): CartGroup {
  const mapGroup = (group: Group): Group[] => {
    if (group.groupType === 'LINE') {
      const cartLine = group.cartLine && mapLine(group.cartLine, group);
      return cartLine ? [{ ...group, cartLine }] : [];
    }
    const childGroups = within(group);
    return childGroups.length ? [{ ...group, childGroups } as Group] : [];
  };
  const within = ({ childGroups }: { childGroups?: unknown }) =>
    Array.isArray(childGroups) ? (childGroups as Group[]).flatMap(mapGroup) : [];
  return { ...cart, childGroups: within(cart) as CartGroup['childGroups'] };
}

/** The lines of some groups, in their order. */
export function linesIn(groups: readonly Group[] | null | undefined, lines: CartLine[] = []): CartLine[] {
  if (!Array.isArray(groups)) return lines;
  for (const group of groups as readonly Group[]) {
    if (group.groupType !== 'LINE') linesIn(group.childGroups, lines);
    else if (group.cartLine) lines.push(group.cartLine);
  }
  return lines;
}

export interface CartLines {
  valid: readonly CartLine[];
  invalid: readonly CartLine[];
}

export function linesOf(cart: CartGroup | undefined): CartLines {
  const having = (type: 'VALID' | 'INVALID') =>
    linesIn(cart?.childGroups?.filter(({ groupType }) => groupType === type));
  return { valid: having('VALID'), invalid: having('INVALID') };
}

/** The cart with the shopper's pending changes applied. */
export const withChanges = (cart: CartGroup, changes: LineChanges): CartGroup =>
  Object.keys(changes).length
    ? mapLines(cart, (line) => {
        const { gone, ...fields } = changes[line.cartLineId] ?? {};
        if (gone) return undefined;
        return Object.keys(fields).length ? { ...line, ...fields } : line;
      })
    : cart;

/** The cart as the rows need it. Reuses the objects of unchanged lines, so that their rows don't re-render. */
export function readCart(before: CartGroup | undefined, after: CartGroup): CartGroup {
  const { valid, invalid } = linesOf(before);
  const known = new Map([...valid, ...invalid].map((line) => [line.cartLineId, line]));
  return mapLines(after, (cartLine, { disabled }) => {
    const line = disabled ? { ...cartLine, isDisabled: true } : cartLine;
    const old = known.get(line.cartLineId);
    return old && JSON.stringify(old) === JSON.stringify(line) ? old : line;
  });
}

export function addChanges(changes: LineChanges, more: LineChanges): LineChanges {
  const sum: Record<number, LineChange> = { ...changes };
  for (const [id, change] of Object.entries(more)) sum[Number(id)] = { ...sum[Number(id)], ...change };
  return sum;
}

/** Removes the changes that the server has confirmed. A field that was changed again since then is kept. */
export function withoutChanges(changes: LineChanges, answered: LineChanges): LineChanges {
  const rest: Record<number, LineChange> = {};
  for (const [id, change] of Object.entries(changes)) {
    const done = answered[Number(id)];
    const left = Object.entries(change).filter(([key, value]) => value !== done?.[key as keyof LineChange]);
    if (left.length) rest[Number(id)] = Object.fromEntries(left);
  }
  // With the same object the cart doesn't re-render.
  return JSON.stringify(rest) === JSON.stringify(changes) ? changes : rest;
}

export const withoutLines = (changes: LineChanges, lines: readonly CartLine[]): LineChanges =>
  Object.fromEntries(
    Object.entries(changes).filter(([id]) => !lines.some(({ cartLineId }) => cartLineId === Number(id))),
  );

/** Empty if the server sends no quantity. */
export const quantityText = (quantity?: number | null) => (quantity ? `×${quantity}` : '');

/** The chosen variant of an item that has several. */
export const choiceOf = ({ skuAttributes }: Pick<CartLine, 'skuAttributes'>) =>
  Object.values(skuAttributes ?? {}).join('/');
