/*
 * Holds the labels suggested for a relationship, by the kinds of its two ends, and tells a
 * suggested label from one that a person wrote. A pair of kinds leads to its list, and the head of
 * that list serves as the default. A stored label is matched against such a list, and one that
 * isn't in it maps to the custom marker.
 */
import type { ConnectedKind } from './connected-entities'

/**
 * Direction matters: a character "Owns" an item, while an item is "Owned by" a character. The key
 * type demands a list for each ordered pair, so a new kind won't compile until its pairs are
 * added. Order matters too, because the first label is the default: "Located in" between two
 * places, "Related" for the other pairs.
 */
const offered: Record<`${ConnectedKind}:${ConnectedKind}`, readonly string[]> = {
  'character:character': [
    'Related',
    'Friend',
    'Ally',
    'Rival',
    'Enemy',
    'Family',
    'Father',
    'Mother',
    'Parent',
    'Son',
    'Daughter',
    'Child',
    'Brother',
    'Sister',
    'Sibling',
    'Mentor',
    'Student',
    'Partner',
    'Spouse',
    'Husband',
    'Wife',
    'Ex-Husband',
    'Ex-Wife',
    'Fiance',
    'Fiancee',
    'Colleague',
    'Employer',
    'Employee',
    'Ancestor of',
    'Descendant of',
    'Leads',
    'Follows',
  ],
  'character:place': [
    'Related',
    'Lives in',
    'From',
    'Born in',
    'Visits',
    'Exiled to',
    'Rules',
    'Protects',
    'Works in',
    'Member of',
  ],
  'character:item': [
    'Related',
    'Owns',
    'Wields',
    'Carries',
    'Uses',
    'Created',
    'Seeks',
    'Guards',
    'Bound to',
  ],
  'place:character': [
    'Related',
    'Home of',
    'Birthplace of',
    'Ruled by',
    'Protects',
    'Exiles',
    'Employs',
    'Contains',
    'Member of',
  ],
  'place:place': [
    'Located in',
    'Contains',
    'Part of',
    'Adjacent to',
    'Connected to',
    'Near',
    'Borders',
    'Leads to',
    'Overlooks',
  ],
  'place:item': ['Related', 'Contains', 'Hides', 'Guards', 'Source of', 'Created', 'Linked to'],
  'item:character': [
    'Related',
    'Owned by',
    'Wielded by',
    'Used by',
    'Created by',
    'Sought by',
    'Guarded by',
    'Bound to',
  ],
  'item:place': ['Related', 'Located in', 'Hidden in', 'Forged in', 'Stored in', 'Guarded in', 'Linked to'],
  'item:item': ['Related', 'Paired with', 'Counterpart to', 'Key to', 'Contains', 'Created from'],
}

/** The labels offered for a relationship; people may write any other. They are stored as they are shown. */
export const relationshipTypeOptions = (source: ConnectedKind, target: ConnectedKind) =>
  offered[`${source}:${target}`]

/** The first one offered. */
export const defaultRelationshipType = (source: ConnectedKind, target: ConnectedKind) =>
  relationshipTypeOptions(source, target)[0] ?? 'Related'

/** Stands for a label of one's own. */
export const customRelationshipType = '__custom__'

/**
 * Spaces around the value are ignored, but case is not: " Ally " gives "Ally", while "ally" and an
 * empty value give the custom marker.
 */
export function matchRelationshipOption(value: string, choices: readonly string[]): string {
  const written = value.trim()
  return choices.includes(written) ? written : customRelationshipType
}
