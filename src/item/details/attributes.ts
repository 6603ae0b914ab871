import type { Attribute, AttributeGroup } from '../records';

const titles: Record<string, string> = { BASIC: '版权信息', DEFAULT: '基础信息', USER_DEFINED: '其他' };
/** Display names for the attributes that the server sends under a field name. */
const names: Record<string, string> = { birthday: '上市时间', weight: '重量', origin: '产地' };

interface AttributeTableData {
  group: string;
  title: string;
  rows: readonly Attribute[];
}

/** The item's attributes as tables. Seller-defined attributes are merged into the general table. */
export function tablesOf(groups: readonly AttributeGroup[]): AttributeTableData[] {
  const tables = new Map<string, Attribute[]>();
  for (const { group: outer, otherAttributes } of groups)
    for (const attribute of otherAttributes ?? []) {
      const own = attribute.group ?? outer;
      const group = own === 'USER_DEFINED' ? 'DEFAULT' : own;
      const rows = tables.get(group) ?? [];
      tables.set(group, rows);
      if (attribute.attrVal)
        rows.push({ ...attribute, attrKey: names[attribute.attrKey] ?? attribute.attrKey });
    }
  return [...tables].map(([group, rows]) => ({
    group,
    title: titles[group] ?? titles['BASIC']!,
    rows,
  }));
}
