import { ApiError, reasonOf } from '../app/hub';

interface Refusal {
  error: string;
  /** A login that was refused only because the password is too weak. */
  passwordSafe?: boolean;
}

/** The server's reason for a refusal; undefined for any other failure. */
export function refusalOf(failure: unknown): Refusal | undefined {
  const response = failure instanceof ApiError ? failure.response : undefined;
  const body = response?.body as Partial<Refusal> | null | undefined;
  // A 401 is not a refusal: it ends the login, which the global handler deals with.
  if (!response || response.status === 401 || typeof body !== 'object' || !body) return undefined;
  return { ...body, error: reasonOf(failure) ?? '请稍后重试，或咨询客服' };
}
