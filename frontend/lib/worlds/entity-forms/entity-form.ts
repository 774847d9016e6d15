import type {
  CharacterParams,
  ItemParams,
  PlaceParams,
  ProjectParams,
  UniverseParams,
} from '@/frontend/lib/records/entity-params'

/** What the form of each kind describes, as records hold it. */
export interface FormParams {
  character: CharacterParams
  place: PlaceParams
  item: ItemParams
  movie: ProjectParams
  book: ProjectParams
  universe: UniverseParams
}

export type FormKind = keyof FormParams

type CamelCase<Name extends string> = Name extends `${infer Head}_${infer Tail}`
  ? `${Head}${Capitalize<CamelCase<Tail>>}`
  : Name

/** The same while a form edits it: under names such as `customRole`, and with texts as they were typed. */
export type ParamsState<Kind extends FormKind = FormKind> = {
  [Field in keyof FormParams[Kind] as CamelCase<Field & string>]?: FormParams[Kind][Field]
}

/** What a form offers for a field, in English. */
export interface FormOption {
  value: string
  label: string
  description?: string
}

/**
 * How a field is sent. `option` is always there, empty when nothing is chosen; `text` is left out while it is
 * blank; `kept` goes out as the form holds it.
 */
export type FieldClass = 'option' | 'text' | 'list' | 'kept'

/** One field of a details sheet. All its texts are English. */
export interface FormField<Name extends string = string> {
  field: Name
  class: FieldClass
  label: string
  placeholder?: string
  /** Stands below the field. */
  hint?: string
  options?: readonly FormOption[]
  /** Those of a sister form. They may be proposed for what has no kind yet, and don't fit here. */
  foreignOptions?: readonly FormOption[]
  /** What a person writes who chose "Custom...". */
  ownLabel?: { field: Name; placeholder: string }
  /** What a new form starts with. */
  initial?: string
  /** How many lines of text there is room for; without it, one. */
  lines?: number
  /** A field unlike the others of its class. */
  draws?: 'colors' | 'genre'
  /** Its name among suggestions, where that is a shorter one. */
  suggestedAs?: string
  /** Comes from the lore alone: the sheet has no place for it. */
  isOnlySuggested?: boolean
}

type SubRecord<Params> = {
  [Field in keyof Params]-?: NonNullable<Params[Field]> extends string | string[] ? never : Field
}[keyof Params]

type FieldsOf<Params> =
  | { record?: undefined; fields: readonly FormField<keyof Params & string>[] }
  | {
      [Name in SubRecord<Params>]: {
        /** The fields lie in a record of this name within the entity's. */
        record: Name & string
        fields: readonly FormField<keyof NonNullable<Params[Name]> & string>[]
      }
    }[SubRecord<Params>]

export type FormSection<Params> = FieldsOf<Params> & {
  id: 'identity' | 'nature' | 'voice' | 'looks' | 'behavior' | 'continuity'
  title: string
  description: string
  /** A list whose length is told in the section's heading. */
  counts?: { field: keyof Params & string; one: string; more: string }
}

/** What a service proposes that has read the lore. */
export interface FormSuggestions<Params> {
  /** Its address, `/api/ai/…/infer-params`. */
  family: string
  /** How the request names the entity; universes are named anyway. */
  idName?: string
  /** Stands below the button. */
  hint?: string
  running: string
  none: string
  /** In the order in which they are shown. */
  fields: readonly (keyof Params & string)[]
}

export interface EntityForm<Params> {
  namePlaceholder: string
  lorePlaceholder: string
  detailsTitle: string
  sections: readonly FormSection<Params>[]
  suggestions: FormSuggestions<Params>
}
