/**
 * By the type of a relationship, in lower case, how the other side reads it. People write types freely, and a plain
 * object would know a "constructor".
 */
export const RECIPROCAL_RELATIONSHIP_LABELS: ReadonlyMap<string, string> = new Map([
  ['friend', 'Friend'],
  ['ally', 'Ally'],
  ['rival', 'Rival'],
  ['enemy', 'Enemy'],
  ['family', 'Family'],
  ['parent', 'Child'],
  ['child', 'Parent'],
  ['father', 'Son'],
  ['mother', 'Daughter'],
  ['son', 'Father'],
  ['daughter', 'Mother'],
  ['brother', 'Sibling'],
  ['sister', 'Sibling'],
  ['sibling', 'Sibling'],
  ['mentor', 'Student'],
  ['student', 'Mentor'],
  ['partner', 'Partner'],
  ['spouse', 'Spouse'],
  ['husband', 'Wife'],
  ['wife', 'Husband'],
  ['ex-husband', 'Ex-Wife'],
  ['ex-wife', 'Ex-Husband'],
  ['fiance', 'Fiancee'],
  ['fiancee', 'Fiance'],
  ['colleague', 'Colleague'],
  ['employer', 'Employee'],
  ['employee', 'Employer'],
  ['ancestor of', 'Descendant of'],
  ['descendant of', 'Ancestor of'],
  ['leads', 'Follows'],
  ['follows', 'Leads'],
])

export function reciprocalRelationshipLabel(type: string): string {
  const written = type.trim() || 'Related'
  return RECIPROCAL_RELATIONSHIP_LABELS.get(written.toLowerCase()) ?? written
}
