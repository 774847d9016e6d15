import { formatCharacterRole } from '@/frontend/components/entity-chrome/character-roles'

/** What a form offers for a field, in English. */
interface EntityOption {
  value: string
  label: string
  description?: string
}

const ownLabel = { value: 'custom', label: 'Custom...', description: 'Type your own label' }

export const CHARACTER_ROLE_OPTIONS: readonly EntityOption[] = [
  { value: 'lead', label: 'Lead', description: 'Drives the story' },
  { value: 'supporting', label: 'Supporting', description: 'Shapes key arcs' },
  { value: 'secondary', label: 'Secondary', description: 'Recurring presence' },
  { value: 'background', label: 'Background', description: 'Sets the world' },
  { value: 'cameo', label: 'Cameo', description: 'Brief appearance' },
  ownLabel,
]

export const PLACE_TYPE_OPTIONS: readonly EntityOption[] = [
  { value: 'city', label: 'City', description: 'Urban settlement' },
  { value: 'building', label: 'Building', description: 'Interior or structure' },
  { value: 'wilderness', label: 'Wilderness', description: 'Natural expanse' },
  { value: 'dungeon', label: 'Dungeon', description: 'Underground or maze' },
  { value: 'region', label: 'Region', description: 'Large geographic area' },
  { value: 'celestial', label: 'Celestial', description: 'Otherworldly realm' },
  ownLabel,
]

export const PLACE_POPULATION_OPTIONS: readonly EntityOption[] = [
  { value: 'sparse', label: 'Sparse' },
  { value: 'village', label: 'Village' },
  { value: 'town', label: 'Town' },
  { value: 'city', label: 'City' },
  { value: 'metropolis', label: 'Metropolis' },
]

export const ITEM_CATEGORY_OPTIONS: readonly EntityOption[] = [
  { value: 'weapon', label: 'Weapon', description: 'Arms and armaments' },
  { value: 'artifact', label: 'Artifact', description: 'Powerful relics' },
  { value: 'tool', label: 'Tool', description: 'Utility objects' },
  { value: 'document', label: 'Document', description: 'Texts and records' },
  { value: 'consumable', label: 'Consumable', description: 'Used up in play' },
  { value: 'relic', label: 'Relic', description: 'Ancient or sacred' },
  ownLabel,
]

export const ITEM_RARITY_OPTIONS: readonly EntityOption[] = [
  { value: 'common', label: 'Common' },
  { value: 'uncommon', label: 'Uncommon' },
  { value: 'rare', label: 'Rare' },
  { value: 'epic', label: 'Epic' },
  { value: 'legendary', label: 'Legendary' },
  { value: 'unique', label: 'Unique' },
]

/** The label of a stored value: the person's own for "custom", a readable form of what no form offers. */
export function entityOptionLabel(options: readonly EntityOption[], stored = '', own = ''): string {
  const value = stored.toLowerCase()
  if (value === ownLabel.value && own) return own
  return options.find((option) => option.value === value)?.label ?? formatCharacterRole(stored)
}
