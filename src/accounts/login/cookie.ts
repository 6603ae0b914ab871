// A phone keeps its cookies, the login's too, until the server ends them.
export const keepLoginCookie = (): void => {};
export const forgetLoginCookie = (): void => {};
export const restoreLoginCookie = (): void => {};
