import type { PackInputField } from '../../kit';

/** A field that fits into any form that has its name among others. */
export type Field<Name extends string> = Omit<PackInputField<Name>, 'errorCallback'>;
