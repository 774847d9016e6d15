/*
 * Describes the item form as data: its texts, its sections of fields and what may be suggested for
 * it. The same sections drive the conversion between a stored record and form state, in both
 * directions, and the list of differences between two versions. A field listed here is therefore
 * read, shown and sent, and one taken out is no longer sent at all. The names are those of the
 * stored record; the form's state holds the top-level ones in camel case, such as currentState for
 * current_state.
 */
import { text } from '@/frontend/lib/language/text'
import type { ItemParams } from '@/frontend/lib/records/entity-params'
import type { EntityForm } from './entity-form'
import {
  ITEM_CANON_OPTIONS,
  ITEM_CATEGORY_OPTIONS,
  ITEM_RARITY_OPTIONS,
  ITEM_STATUS_OPTIONS,
} from './entity-options'
import {
  canonStatus,
  colorPalette,
  inferringSpecs,
  nothingProposed,
  physicalDescription,
  traitCount,
} from './shared-fields'

/**
 * The class of a field decides what a blank one becomes in a new item: category goes out as '',
 * material is left out and traits is []. An ownLabel adds a text field of its own, so
 * custom_category is kept even after another category is chosen. The looks have a record, so they
 * travel as one value, visual_identity, and the suggestions name it as a whole too. Where a shared
 * field is spread, the properties written after it win, so they must stay behind the spread.
 */
export const itemForm: EntityForm<ItemParams> = {
  namePlaceholder: text('Item Name...'),
  lorePlaceholder: text('Tell us about your item...'),
  detailsTitle: text('Item details'),
  sections: [
    {
      id: 'identity',
      title: text('Identity'),
      description: text('Category, rarity, and condition.'),
      fields: [
        {
          field: 'category',
          class: 'option',
          label: text('Category'),
          options: ITEM_CATEGORY_OPTIONS,
          placeholder: text('Select category'),
          ownLabel: { field: 'custom_category', placeholder: text('Your custom category label') },
        },
        {
          field: 'rarity',
          class: 'option',
          label: text('Rarity'),
          options: ITEM_RARITY_OPTIONS,
          placeholder: text('Select rarity'),
        },
        {
          field: 'status',
          class: 'option',
          label: text('Status'),
          options: ITEM_STATUS_OPTIONS,
          placeholder: text('Select status'),
          ownLabel: { field: 'custom_status', placeholder: text('Your custom status label') },
        },
      ],
    },
    {
      id: 'nature',
      title: text('Properties'),
      description: text('Material, origin, traits, and abilities.'),
      counts: traitCount,
      fields: [
        {
          field: 'material',
          class: 'text',
          label: text('Material'),
          placeholder: text('steel, crystal, bone...'),
        },
        {
          field: 'origin',
          class: 'text',
          label: text('Origin'),
          placeholder: text('forged in..., found in...'),
        },
        {
          field: 'era',
          class: 'text',
          label: text('Era'),
          placeholder: text('ancient, modern, post-collapse...'),
        },
        {
          field: 'traits',
          class: 'list',
          label: text('Traits'),
          placeholder: text('cursed, glowing, heirloom...'),
          hint: text('Short descriptors for cards and generation.'),
        },
        {
          field: 'abilities',
          class: 'text',
          label: text('Abilities'),
          placeholder: text('What it can do in the story — one sentence is enough.'),
          lines: 2,
        },
      ],
    },
    {
      id: 'looks',
      title: text('Visual Identity'),
      description: text('Stable grounding for image generation.'),
      record: 'visual_identity',
      fields: [
        physicalDescription,
        {
          field: 'form_factor',
          class: 'text',
          label: text('Form factor'),
          placeholder: text('blade, orb, amulet...'),
        },
        {
          field: 'size_scale',
          class: 'text',
          label: text('Size / scale'),
          placeholder: text('palm-sized, towering...'),
        },
        {
          field: 'material_finish',
          class: 'text',
          label: text('Material finish'),
          placeholder: text('matte black, gilt edges...'),
        },
        {
          field: 'silhouette',
          class: 'text',
          label: text('Silhouette'),
          placeholder: text('curved hilt, wide crossguard...'),
        },
        {
          field: 'wear_condition',
          class: 'text',
          label: text('Wear condition'),
          placeholder: text('pristine, chipped, rusted...'),
        },
        {
          ...colorPalette,
          placeholder: text('obsidian, gold, ember'),
          hint: text('Use 3-5 anchor colors.'),
        },
        {
          field: 'notes',
          class: 'text',
          label: text('Notes'),
          placeholder: text('Anything else for consistent item renders.'),
          lines: 2,
        },
      ],
    },
    {
      id: 'continuity',
      title: text('Continuity'),
      description: text('Canon state and current arc notes.'),
      fields: [
        { ...canonStatus, options: ITEM_CANON_OPTIONS },
        {
          field: 'current_state',
          class: 'text',
          label: text('Current state'),
          placeholder: text("e.g. shattered after Act 2, in the villain's vault"),
          lines: 2,
        },
      ],
    },
  ],
  suggestions: {
    family: 'items',
    idName: 'itemId',
    hint: text('Suggests category, traits, and visual identity from your lore. Nothing is auto-applied.'),
    running: inferringSpecs,
    none: nothingProposed,
    fields: [
      'category',
      'rarity',
      'status',
      'material',
      'origin',
      'era',
      'traits',
      'abilities',
      'visual_identity',
      'current_state',
    ],
  },
}
