/*
 * Describes as plain data what an editor for a place asks, and which of those answers the service
 * may propose from the lore. Sections hold the fields, and `suggestions.fields` names them again
 * in the order in which proposals are listed. The functions in suggestions.ts join the two by
 * name: `readSuggestions` looks each name up among the sections without a `record`, while
 * `visual_identity` stands for the whole section that carries that `record`. A renamed field
 * therefore has to change in both lists, since a name that finds no field yields no proposal and
 * no error.
 */
import { text } from '@/frontend/lib/language/text'
import type { PlaceParams } from '@/frontend/lib/records/entity-params'
import type { EntityForm } from './entity-form'
import {
  PLACE_CANON_OPTIONS,
  PLACE_POPULATION_OPTIONS,
  PLACE_STATUS_OPTIONS,
  PLACE_TYPE_OPTIONS,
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
 * The looks are read from inside the proposed visual identity, so `scale` and `landmarks` at the
 * top of an answer are passed over. `canon_status` and the own labels such as `custom_place_type`
 * aren't in `suggestions.fields`, so they aren't proposed. `family` and `idName` shape the
 * request: it goes to `/ai/places/infer-params` with the entity's id under `placeId`. The class
 * `list` makes accepted values add up: traits `fortified` with the proposal `sacred, fortified`
 * become `fortified, sacred`, whereas an accepted text replaces the old one. Where a shared field
 * is spread, the keys after it add what belongs to places alone.
 */
export const placeForm: EntityForm<PlaceParams> = {
  namePlaceholder: text('Place Name...'),
  lorePlaceholder: text('Tell us about your place...'),
  detailsTitle: text('Place details'),
  sections: [
    {
      id: 'identity',
      title: text('Identity'),
      description: text('Place type and status.'),
      fields: [
        {
          field: 'place_type',
          class: 'option',
          label: text('Place type'),
          options: PLACE_TYPE_OPTIONS,
          placeholder: text('Select type'),
          ownLabel: { field: 'custom_place_type', placeholder: text('Your custom place type label') },
        },
        {
          field: 'status',
          class: 'option',
          label: text('Status'),
          options: PLACE_STATUS_OPTIONS,
          placeholder: text('Select status'),
          ownLabel: { field: 'custom_status', placeholder: text('Your custom status label') },
        },
      ],
    },
    {
      id: 'nature',
      title: text('Properties'),
      description: text('Climate, atmosphere, traits, and features.'),
      counts: traitCount,
      fields: [
        {
          field: 'climate',
          class: 'text',
          label: text('Climate'),
          placeholder: text('arid, temperate, frozen...'),
        },
        {
          field: 'atmosphere',
          class: 'text',
          label: text('Atmosphere'),
          placeholder: text('tense, serene, oppressive...'),
        },
        { field: 'era', class: 'text', label: text('Era'), placeholder: text('medieval, far future...') },
        {
          field: 'population',
          class: 'option',
          label: text('Population'),
          options: PLACE_POPULATION_OPTIONS,
          placeholder: text('Select scale'),
        },
        {
          field: 'traits',
          class: 'list',
          label: text('Traits'),
          placeholder: text('fortified, sacred, haunted...'),
          hint: text('Short descriptors for cards and generation.'),
        },
        {
          field: 'notable_features',
          class: 'text',
          label: text('Notable features'),
          placeholder: text('Landmarks, dangers, or defining details — one sentence is enough.'),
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
          field: 'architecture',
          class: 'text',
          label: text('Architecture'),
          placeholder: text('gothic spires, brutalist blocks...'),
        },
        {
          field: 'lighting',
          class: 'text',
          label: text('Lighting'),
          placeholder: text('neon dusk, candlelit...'),
        },
        {
          field: 'terrain',
          class: 'text',
          label: text('Terrain'),
          placeholder: text('coastal cliffs, marsh...'),
        },
        {
          field: 'scale',
          class: 'text',
          label: text('Spatial scale'),
          placeholder: text('intimate alley, vast canyon...'),
        },
        {
          field: 'landmarks',
          class: 'text',
          label: text('Landmarks'),
          placeholder: text('clock tower, shattered bridge...'),
        },
        { ...colorPalette, placeholder: text('teal fog, rust iron, gold') },
        {
          field: 'notes',
          class: 'text',
          label: text('Notes'),
          placeholder: text('Anything else for consistent place renders.'),
          lines: 2,
        },
      ],
    },
    {
      id: 'continuity',
      title: text('Continuity'),
      description: text('Canon state and current arc notes.'),
      fields: [
        { ...canonStatus, options: PLACE_CANON_OPTIONS },
        {
          field: 'current_state',
          class: 'text',
          label: text('Current state'),
          placeholder: text('e.g. under siege after Act 3, ruins reclaimed by forest'),
          lines: 2,
        },
      ],
    },
  ],
  suggestions: {
    family: 'places',
    idName: 'placeId',
    hint: text('Suggests place type, traits, and visual identity from your lore. Nothing is auto-applied.'),
    running: inferringSpecs,
    none: nothingProposed,
    fields: [
      'place_type',
      'status',
      'climate',
      'atmosphere',
      'era',
      'population',
      'traits',
      'notable_features',
      'visual_identity',
      'current_state',
    ],
  },
}
