// The lint rule against `new Date(text)` and `Date.parse`, which the phones' engine and browsers read differently.

const message =
  'Read a text by `parseTime`, and make a Date from milliseconds by `dateAt` (src/base/time.ts).';

const noText = {
  create: (context) => ({
    NewExpression(node) {
      const [input, ...others] = node.arguments;
      if (node.callee.name === 'Date' && input && input.type !== 'SpreadElement' && !others.length)
        context.report({ node, message });
    },
    MemberExpression(node) {
      if (node.object.name === 'Date' && node.property.name === 'parse') context.report({ node, message });
    },
  }),
};

export default { meta: { name: 'dates' }, rules: { 'no-text': noText } };
