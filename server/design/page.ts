/*
 * Defines what a design page is and turns it into the form sent to the client. `block` and
 * `framed` build the blocks, and `toPageData` splits a finished page into three parts, each with
 * its own hash: page details, block settings, and prepared data keyed by block id. `changedSince`
 * then drops the parts that the client already holds.
 */
import { createHash } from 'node:crypto';
import type { DesignNode, DesignPageData } from '../../src/design/records';

/** One block of a page: its component, settings, and the data that the server prepares for it. */
export interface Block {
  component: string;
  config: Record<string, unknown>;
  /**
   * Left out when the block has nothing prepared; such a block gets no entry in `serviceData`.
   */
  data?: object;
}

export interface Page {
  title: string;
  share?: { shareTitle: string; shareSubTitle: string; shareImg: string };
  blocks: Block[];
}

type Style = Record<string, string>;

/** `list` is sent under `data._DATA_`. */
export const block = (component: string, config: Record<string, unknown> = {}, list?: unknown): Block => ({
  component,
  config,
  ...(list !== undefined && { data: { _DATA_: list } }),
});

/** Adds a container style to a block. */
export const framed = (style: Style, { component, config, data }: Block): Block => ({
  component,
  config: { ...config, __styles: style },
  ...(data && { data }),
});

/**
 * Hashes the JSON text, so key order matters: equal values with their keys in another order count
 * as changed.
 */
const hash = (value: unknown) => createHash('sha1').update(JSON.stringify(value)).digest('hex').slice(0, 12);

export function toPageData(path: string, { title, share, blocks }: Page): Required<DesignPageData> {
  const counts = new Map<string, number>();
  const nodes = blocks.map(({ component, config }): DesignNode => {
    // Numbers blocks per component from 1, so two `layout` blocks become `layout-1` and `layout-2`
    // and their data can't collide.
    const count = (counts.get(component) ?? 0) + 1;
    counts.set(component, count);
    return { type: 'component', id: `${component}-${count}`, path: `design/${component}`, config };
  });
  const container: DesignNode = {
    type: 'container',
    id: 'body',
    path: 'design/container',
    childIds: nodes.map(({ id }) => id),
  };
  const page = { title, path, ...(share && { ext: JSON.stringify(share) }) };
  const designData = { body: JSON.stringify([container, ...nodes]) };
  // `nodes` has one entry per block in the same order, so index `i` finds the id for the block's
  // data.
  const serviceData = Object.fromEntries(
    blocks.flatMap(({ data }, i): [string, object][] => (data ? [[nodes[i]!.id, data]] : [])),
  );
  return {
    page,
    designData,
    serviceData,
    pageHash: hash(page),
    designHash: hash(designData),
    serviceHash: hash(serviceData),
  };
}

/** Only the parts whose hash differs from the client's cached copy. The hashes are always included. */
export function changedSince(known: string, data: Required<DesignPageData>): DesignPageData {
  // The order is page, service, design. A missing hash is undefined and differs, so its part is
  // sent.
  const [pageHash, serviceHash, designHash] = known.split(',');
  return {
    pageHash: data.pageHash,
    serviceHash: data.serviceHash,
    designHash: data.designHash,
    ...(data.pageHash !== pageHash && { page: data.page }),
    ...(data.serviceHash !== serviceHash && { serviceData: data.serviceData }),
    ...(data.designHash !== designHash && { designData: data.designData }),
  };
}
