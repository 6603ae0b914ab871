import type { DesignNode, DesignPageData, PageSettings, Section } from '../records';

export interface LoadedPage {
  page: PageSettings;
  sections: readonly Section[];
}

/** The server's record as the sections to draw, from top to bottom. */
export const pageOf = ({ page = {}, designData, serviceData }: DesignPageData): LoadedPage => {
  const nodes: DesignNode[] = JSON.parse(designData?.body || '[]') ?? [];
  const byId = new Map(nodes.map((node) => [node.id, node]));
  const order = nodes.find((node) => node.type === 'container')?.childIds ?? [];
  const sections = order.flatMap((id) => {
    const node = byId.get(id);
    if (!node) return [];
    const { path: component, config = {} } = node;
    return { id, component, designContext: config, serviceDatas: { ...serviceData?.[id] } };
  });
  return { page, sections };
};
