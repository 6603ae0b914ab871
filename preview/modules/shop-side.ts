import type { Control, Simulate } from '../device';

/** Each step is a `POST /api/_stand-in/shop/<step>`, which responds with what it changed. List new steps here. */
const rows = {
  shopOrders: {
    row: '商家·订单',
    steps: {
      ship: '发货',
      'ship-one-line': '部分发货',
      'hand-over': '核销',
      note: '反馈',
      invoice: '开票',
      expire: '10 秒后超时',
    },
  },
  shopAfterSale: {
    row: '商家·售后',
    steps: { agree: '同意', refuse: '拒绝', refund: '退款', replace: '换货', reply: '回复评价' },
  },
  shopPosts: {
    row: '商家·帖子',
    steps: { 'pass-post': '审核通过', 'reject-post': '不通过', 'hide-post': '隐藏' },
  },
  shopLibrary: { row: '商家·藏书', steps: { 'pass-book': '通过', 'reject-book': '不通过' } },
};

type ShopControls = { [Name in keyof typeof rows]: keyof (typeof rows)[Name]['steps'] };

declare module '../device' {
  interface Controls extends ShopControls {}
}

/** Simulates the shop's staff. A step applies to the signed-in user's newest record that is ready for it. */
const shopSide: Simulate = (device) => {
  const controlOf = (row: string, steps: Record<string, string>): Control<string> => {
    let result: string | undefined;
    return {
      row,
      result: () => result,
      choices: () => Object.entries(steps),
      async run(step) {
        const answer = await device.post(`/api/_stand-in/shop/${step}`);
        const { data, error } = (await answer.json()) as { data?: string; error?: string };
        result = `${steps[step]}：${data ?? error}`;
        device.record('event', `商家${steps[step]}`, [data ?? error]);
      },
    };
  };
  return {
    controls: Object.fromEntries(
      Object.entries(rows).map(([name, { row, steps }]) => [name, controlOf(row, steps)]),
    ),
  };
};
export default shopSide;
