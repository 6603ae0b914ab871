const named =
  /^((item|sku|shop|author|receiver|docent|activity|lesson|nick)?name|title|author|sub_?title|publisher|activityLabel|advertise|detail)$/i;
const MORE = '，一个常见的特别长的名字，带有副标题和丛书名（典藏纪念版）';

/** Makes the names in a response as long as those of real goods, people and shops can be. */
export const withLongNames = (json: string) =>
  JSON.stringify(
    JSON.parse(json, (key, value: unknown) =>
      typeof value === 'string' && named.test(key) && /^[^<{/]*[\u4e00-\u9fff][^<{/]{2,29}$/.test(value)
        ? value + MORE
        : value,
    ),
  );
