/*
 * Turns a plain text setting into a pick target: it is read as a list of one, and an empty list is
 * written as ''.
 */
import type { MediumKind, PickTarget } from './pick-target'

type TextField<Settings> = {
  /**
   * An optional text isn't accepted, as its type includes undefined. The -? keeps undefined out of
   * the resulting union of names.
   */
  [Field in keyof Settings]-?: Settings[Field] extends string ? Field : never
}[keyof Settings]

/** A setting that holds one address. */
export function singleTarget<Settings>(
  kind: MediumKind,
  name: string,
  field: TextField<Settings>,
): PickTarget<Settings> {
  return {
    kind,
    name,
    read: (settings) => [settings[field] as string],
    write: (_, [address = '']) => ({ [field]: address }) as Partial<Settings>,
  }
}
