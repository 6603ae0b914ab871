import type { DesignNode, DesignPageData, PageSettings, Section } from '../records';

export interface LoadedPage {
  page: PageSettings;
  sections: readonly Section[];
  /** The part's nodes as raw JSON text. */
  text?: string;
}

/** In these components a row's position matters, so a null row is replaced by an empty one. */
const EMPTY_ROWS: Record<string, unknown> = {
  'design/layout': {},
  'design/multiCoupon': {},
  'design/ranking-list': '',
  'design/second-floor': '',
  'design/sideslip-activitygoods': {},
};

/** Removes nulls at any depth, so that default values apply. The settings come as JSON text, which `api` leaves alone. */
function withoutNulls<Value>(value: Value, emptyRow?: unknown): Value {
  if (!value || typeof value !== 'object') return value;
  const isList = Array.isArray(value);
  const entries = Object.entries(value)
    .map(([name, field]) => [name, withoutNulls(field, emptyRow) ?? (isList ? emptyRow : undefined)])
    .filter(([, field]) => field !== undefined);
  return isList ? (entries.map(([, row]) => row) as Value) : Object.fromEntries(entries);
}

/** Converts the server's record to the sections to render, from top to bottom. */
export const pageOf = ({ page, designData, serviceData }: DesignPageData, partKey = 'body'): LoadedPage => {
  const text = designData?.[partKey] || '[]';
  const nodes: (DesignNode | null)[] = JSON.parse(text) ?? [];
  const byId = new Map(nodes.map((node) => [node?.id, node]));
  const order = nodes.find((node) => node?.type === 'container')?.childIds ?? [];
  const sections = order.flatMap((id) => {
    const node = byId.get(id);
    if (!node?.path) return [];
    const { path: component, config } = node;
    const designContext = withoutNulls(config ?? {}, EMPTY_ROWS[component]);
    return { id, component, designContext, serviceDatas: { ...serviceData?.[id] } };
  });
  return { page: withoutNulls(page ?? {}), sections, text };
};
