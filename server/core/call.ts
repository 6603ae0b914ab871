import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Refusal } from './answer';
import type { Body, UploadedFile } from './body';
import { cookiesIn, COOKIE_MAX_AGE_S, setCookie, visitorOf } from './cookies';
import { state, type Owner } from './state';

/** The signed-in user. The accounts family adds more fields by declaration merging. */
export interface User {
  id: number;
}

/** The hooks that a family may export beside its routes: for every call, login and logout. */
export interface Hooks {
  /** Runs before every call: the place for changes that are due by time, such as closing overdue orders. */
  onCall?(): void;
  /** Called while the guest's data still exists, so that it can be moved to the user. */
  onLogin?(who: { user: User; guest: Owner; owner: Owner }): void;
  onLogout?(who: { user: User; owner: Owner }): void;
}

const logins = () => state('logins', () => new Map<string, User>());

export class Call<Params extends string = string, Query extends string = string, Sent = unknown> {
  readonly params: Record<Params, string>;
  readonly query: { [Name in Query]?: string };
  readonly path: string;
  /** The id of the browser or device, whether signed in or not. */
  readonly visitor: string;
  files: UploadedFile[] = [];
  private content: unknown = {};
  private readonly cookies: Record<string, string>;

  constructor(
    readonly req: IncomingMessage,
    private readonly res: ServerResponse,
    url: URL,
    params: Record<string, string>,
    private readonly hooks: Hooks[],
  ) {
    this.params = params as Record<Params, string>;
    this.path = url.pathname;
    this.query = Object.fromEntries(url.searchParams) as typeof this.query;
    this.cookies = cookiesIn(req);
    this.visitor = visitorOf(req, res);
  }

  /** The body's fields, typed as the app sends them but not validated. */
  body<T = unknown extends Sent ? Record<string, unknown> : Sent>(): Partial<T> {
    return this.content && typeof this.content === 'object' ? this.content : {};
  }

  take({ value, files }: Body) {
    this.content = value;
    this.files = files;
  }

  get user(): User | undefined {
    // CSRF protection: a cross-site request counts as a guest's, even if it carries the user's cookie.
    if (this.req.headers['sec-fetch-site'] === 'cross-site') return undefined;
    return logins().get(this.cookies.u_c ?? '');
  }

  needUser(): User {
    if (!this.user) throw new Refusal(401, '请登录');
    return this.user;
  }

  /** The key for data such as the cart or settings: the user's if signed in, otherwise the visitor's. */
  get owner(): Owner {
    return this.user ? `user:${this.user.id}` : this.guest;
  }

  /** The signed-in user's key. Responds with 401 for a guest. */
  needOwner(): Owner {
    return `user:${this.needUser().id}`;
  }

  /** The key for data of this browser or device, regardless of the login. */
  get guest(): Owner {
    return `guest:${this.visitor}`;
  }

  /** This server's origin, as the client sees it. */
  get origin() {
    return `${this.req.headers['x-forwarded-proto'] === 'https' ? 'https' : 'http'}://${this.req.headers.host}`;
  }

  keepCookie(name: string, value: string, seconds: number) {
    setCookie(this.res, name, encodeURIComponent(value), seconds);
  }

  login(user: User) {
    const token = randomUUID();
    logins().delete(this.cookies.u_c ?? '');
    logins().set(token, user);
    for (const { onLogin } of this.hooks) onLogin?.({ user, guest: this.guest, owner: `user:${user.id}` });
    // The mobile site keeps a copy of this cookie in its own storage, so scripts must be able to read it.
    setCookie(this.res, 'u_c', token, COOKIE_MAX_AGE_S);
    this.cookies.u_c = token;
  }

  logout() {
    const { user, owner } = this;
    if (user) for (const { onLogout } of this.hooks) onLogout?.({ user, owner });
    logins().delete(this.cookies.u_c ?? '');
    delete this.cookies.u_c;
    setCookie(this.res, 'u_c', '', 0);
  }

  /** Ends the user's other sessions, after a password change or the account's removal. */
  logoutElsewhere(userId: number) {
    for (const [token, user] of logins())
      if (user.id === userId && token !== this.cookies.u_c) logins().delete(token);
  }
}
