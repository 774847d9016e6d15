/*
 * Builds the forms for movies and books from one template, so that both ask for the same
 * production details and differ in the name's placeholder and the formats. Each form also carries
 * the other's formats as foreign ones. Both send their suggestion request to the same address, and
 * its body doesn't say which of the two is asking, so an answer may name a format of the other
 * kind. `valueOf` in suggestions.ts uses the foreign list to drop it.
 */
import { text } from '@/frontend/lib/language/text'
import type { ProjectParams } from '@/frontend/lib/records/entity-params'
import {
  bookFormatOptions,
  movieFormatOptions,
  projectLengthOptions,
  projectRatingOptions,
  projectStatusOptions,
  projectStructureOptions,
} from '@/frontend/lib/worlds/projects/project-options'
import type { EntityForm, FormOption } from './entity-form'
import { nothingStructured } from './shared-fields'
import { universeToneOptions } from './universe-options'

/**
 * The function below can be called here because function declarations are hoisted. The order of
 * the two lists matters: a proposed `comic` is among the book formats and not among the movie
 * formats, so this form drops it.
 */
export const movieForm = projectForm(text('Movie Name...'), movieFormatOptions, bookFormatOptions)
/**
 * With the lists swapped, `comic` is one of the form's own formats and stays a proposal.
 */
export const bookForm = projectForm(text('Book Title...'), bookFormatOptions, movieFormatOptions)

/**
 * A format that stands in both lists is kept, because the form's own options win over the foreign
 * ones. One that stands in neither is kept too and shown as it was written.
 */
function projectForm(
  namePlaceholder: string,
  formats: readonly FormOption[],
  foreignFormats: readonly FormOption[],
): EntityForm<ProjectParams> {
  // `tone` has the class `text` but still brings options, so a preview shows the label of a listed
  // tone and any other words unchanged. `themes` is the one list here: accepted themes join those
  // already there, while the other fields are replaced.
  return {
    namePlaceholder,
    lorePlaceholder: text('Describe your project — premise, arcs, tone, production goals...'),
    detailsTitle: text('Production details'),
    sections: [
      {
        id: 'identity',
        title: text('Identity'),
        description: text('Format and production status.'),
        fields: [
          {
            field: 'format',
            class: 'option',
            label: text('Format'),
            options: formats,
            foreignOptions: foreignFormats,
            placeholder: text('Select format'),
            ownLabel: { field: 'custom_format', placeholder: text('Custom format label') },
          },
          {
            field: 'status',
            class: 'option',
            initial: 'idea',
            label: text('Status'),
            options: projectStatusOptions,
            placeholder: text('Select status'),
            ownLabel: { field: 'custom_status', placeholder: text('Custom status label') },
          },
        ],
      },
      {
        id: 'nature',
        title: text('Production'),
        description: text('Tone, length, audience, and structure.'),
        counts: { field: 'themes', one: text('{0} story theme'), more: text('{0} story themes') },
        fields: [
          {
            field: 'tone',
            class: 'text',
            label: text('Tone'),
            options: universeToneOptions,
            placeholder: text('Select tone'),
          },
          {
            field: 'target_length',
            class: 'option',
            label: text('Target length'),
            options: projectLengthOptions,
            placeholder: text('Select length'),
          },
          {
            field: 'audience',
            class: 'option',
            label: text('Audience'),
            options: projectRatingOptions,
            placeholder: text('Select audience'),
          },
          {
            field: 'narrative_structure',
            class: 'option',
            label: text('Narrative structure'),
            options: projectStructureOptions,
            placeholder: text('Select structure'),
          },
          {
            field: 'themes',
            class: 'list',
            label: text('Story themes'),
            placeholder: text('revenge, found family...'),
          },
          {
            field: 'current_phase',
            class: 'text',
            label: text('Current phase'),
            placeholder: text('Outline complete, drafting act 2...'),
            lines: 2,
          },
        ],
      },
    ],
    suggestions: {
      family: 'productions',
      idName: 'projectId',
      running: text('Inferring production specs…'),
      none: nothingStructured,
      fields: [
        'format',
        'status',
        'tone',
        'target_length',
        'audience',
        'themes',
        'narrative_structure',
        'current_phase',
      ],
    },
  }
}
