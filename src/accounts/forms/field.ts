import type { PackInputField } from '../../kit';

/** A field usable in any form whose field names include `Name`. */
export type Field<Name extends string> = Omit<PackInputField<Name>, 'errorCallback'>;
