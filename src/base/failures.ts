/**
 * For a failure that the shopper needn't hear of: `.catch(ignoreFailure)`, below a comment that says why. One that has
 * been shown already, like that of a dispatch, takes `alreadyReported`.
 */
export const ignoreFailure = (): undefined => undefined;
