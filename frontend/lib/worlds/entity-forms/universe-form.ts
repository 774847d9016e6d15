/*
 * Describes as plain data the form for a universe: its sections, the choices in them and what the
 * service may propose from the lore. The code in suggestions.ts reads proposals in the order of
 * `suggestions.fields` and finds label, class and options in the sections. Fields in the section
 * with a `record` are nested under `visual_identity` and count as one proposal together, while the
 * others are proposed one by one. That is why `era` and `era_visuals` can stand side by side
 * without being mixed up.
 */
import { text } from '@/frontend/lib/language/text'
import type { UniverseParams } from '@/frontend/lib/records/entity-params'
import { GENRE_OPTIONS } from '@/frontend/lib/worlds/genres/genres'
import type { EntityForm } from './entity-form'
import { colorPalette, nothingStructured } from './shared-fields'
import {
  universeCanonScopeOptions,
  universeScaleOptions,
  universeSettingTypeOptions,
  universeToneOptions,
} from './universe-options'

/**
 * Genres with an empty value are filtered out, so the box offers no blank choice. `era_visuals`
 * has to stay among the looks although it is marked as only suggested, because
 * `normalizeVisualIdentity` drops a look that the section doesn't list. `suggestedAs` replaces the
 * label in the list of proposals: `rules_summary` appears there as Rules. There is no `idName`, so
 * the request carries the universe's id just as `universeId`. `canon_scope` has the class `kept`,
 * which reading treats like text, since `list` alone is handled differently. `custom_setting_type`
 * isn't among the suggested names, so a person's own label isn't proposed.
 */
export const universeForm: EntityForm<UniverseParams> = {
  namePlaceholder: text('Universe Name...'),
  lorePlaceholder: text('Describe your world — history, cultures, rules, conflicts...'),
  detailsTitle: text('Universe details'),
  sections: [
    {
      id: 'identity',
      title: text('Identity'),
      description: text('Genre, setting, and tone.'),
      fields: [
        {
          field: 'genre',
          class: 'option',
          label: text('Genre'),
          options: GENRE_OPTIONS.filter(({ value }) => value),
          placeholder: text('Type or select a genre'),
          draws: 'genre',
        },
        {
          field: 'setting_type',
          class: 'option',
          label: text('Setting type'),
          options: universeSettingTypeOptions,
          placeholder: text('Select setting'),
          ownLabel: { field: 'custom_setting_type', placeholder: text('Custom setting label') },
        },
        {
          field: 'tone',
          class: 'text',
          label: text('Tone'),
          options: universeToneOptions,
          placeholder: text('Select tone'),
        },
      ],
    },
    {
      id: 'nature',
      title: text('World'),
      description: text('Era, scale, themes, and rules.'),
      counts: { field: 'themes', one: text('{0} story theme'), more: text('{0} story themes') },
      fields: [
        { field: 'era', class: 'text', label: text('Era'), placeholder: text('medieval, far future...') },
        {
          field: 'scale',
          class: 'option',
          label: text('Spatial scale'),
          options: universeScaleOptions,
          placeholder: text('Select scale'),
        },
        {
          field: 'themes',
          class: 'list',
          label: text('Story themes'),
          placeholder: text('war, redemption, mystery...'),
        },
        {
          field: 'rules_summary',
          class: 'text',
          label: text('Rules summary'),
          suggestedAs: text('Rules'),
          placeholder: text('Magic, technology, society rules...'),
          lines: 3,
        },
      ],
    },
    {
      id: 'looks',
      title: text('Visual Identity'),
      description: text('Aesthetic grounding for generation.'),
      record: 'visual_identity',
      fields: [
        {
          field: 'aesthetic',
          class: 'text',
          label: text('Aesthetic'),
          placeholder: text('dieselpunk noir, pastoral fantasy...'),
        },
        { field: 'era_visuals', class: 'text', label: text('Era visuals'), isOnlySuggested: true },
        colorPalette,
        { field: 'notes', class: 'text', label: text('Notes'), lines: 2 },
      ],
    },
    {
      id: 'continuity',
      title: text('Canon'),
      description: text('Scope and reference influences.'),
      fields: [
        {
          field: 'canon_scope',
          class: 'kept',
          label: text('Canon scope'),
          options: universeCanonScopeOptions,
          placeholder: text('Select scope'),
        },
        // Titles, the same in every language.
        {
          field: 'influences',
          class: 'list',
          label: text('Influences'),
          placeholder: 'Frankenstein, The Time Machine...',
        },
      ],
    },
  ],
  suggestions: {
    family: 'universes',
    hint: text('Suggests genre, tone, themes, and visual identity from your lore.'),
    running: text('Inferring world specs…'),
    none: nothingStructured,
    fields: [
      'genre',
      'setting_type',
      'tone',
      'era',
      'scale',
      'themes',
      'rules_summary',
      'visual_identity',
      'canon_scope',
      'influences',
    ],
  },
}
