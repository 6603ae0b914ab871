// The lint rule against empty `catch` handlers.

const isNothing = (node) =>
  node.name === 'undefined' || (node.type === 'Literal' && node.raw === 'null') || node.body?.length === 0;

const noEmptyCatch = {
  create(context) {
    function check(handler) {
      // A handler passed by name has no body and is accepted, as is a missing one. `() => {}`, `()
      // => null` and `() => undefined` are reported, unless a comment stands inside.
      if (!handler?.body || !isNothing(handler.body) || context.sourceCode.getCommentsInside(handler).length)
        return;
      context.report({
        node: handler,
        message:
          'Show the failure, use `alreadyReported`, or use `ignoreFailure` with a comment that says why.',
      });
    }
    return {
      CatchClause: check,
      // `then` takes its failure handler second: `then(show, () => {})` is checked, `then(() =>
      // {})` isn't.
      CallExpression({ callee: { property }, arguments: handlers }) {
        if (property?.name === 'catch') check(handlers[0]);
        if (property?.name === 'then') check(handlers[1]);
      },
    };
  },
};

export default { meta: { name: 'failures' }, rules: { 'no-empty-catch': noEmptyCatch } };
