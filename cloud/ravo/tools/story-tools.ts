/*
 * Builds the requests that shape scripts into storyboards, sequence plans and pages, save scripts,
 * and tie records to each other. Each tool splits its fields between path and body; afterwards
 * `done` words the outcome, and `result`, where there is one, cuts the answer down to ids. Answers
 * differ in depth: storyboards and plans lie below `data`, while saved scripts have their id at
 * the top.
 */
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields } from '@/cloud/records/store'
import { apiPath } from '@/frontend/lib/api/api-client'
import type { Tool } from './tool'

/**
 * A cast without a check: a missing id becomes an empty part of the path through the defaults
 * below, and no error is thrown here.
 */
const idsOf = (fields: Fields) => fields as Record<string, string>
const dataOf = (answer: Fields) => sentRecord(answer.data)

/** What Ravo does with scripts: it shapes them into shots and pages. */
export const storyTools = {
  create_storyboard: {
    description: 'Makes a sequence of shots from the script of a scene.',
    safety: 'write',
    required: ['universe_id', 'project_id', 'scene_id'],
    type: 'create',
    entity: 'storyboard',
    // `name` is not required and has no default, so it may be undefined in the body. The shots are
    // seeded from the scene's script whatever was sent.
    request(fields) {
      const { universe_id = '', project_id = '', scene_id = '', name } = idsOf(fields)
      const path = apiPath`/universes/${universe_id}/movies/${project_id}/scenes/${scene_id}/storyboards`
      return { method: 'POST', path, body: { name, seed_from_scene_script: true } }
    },
    done: (answer) => `Created storyboard '${sentText(dataOf(answer).name)}'`,
    // The name serves the message above and is not kept.
    result: (answer) => ({ id: dataOf(answer).id }),
  },
  plan_sequence: {
    description:
      'Compares the shots of a sequence with the approved script. Nothing changes before the plan is applied.',
    safety: 'write',
    required: ['universe_id', 'project_id', 'storyboard_id'],
    type: 'create',
    entity: 'sequence_plan',
    request(fields) {
      const { universe_id = '', project_id = '', storyboard_id = '' } = idsOf(fields)
      const storyboard = apiPath`/universes/${universe_id}/movies/${project_id}/storyboards/${storyboard_id}`
      return { method: 'POST', path: `${storyboard}/sequence-plans/generate`, body: { mode: 'generate' } }
    },
    done: () => 'Planned the sequence',
    // The id lies two levels down: `{ data: { proposal: { id: 'p1' } } }` becomes `{ id: 'p1' }`.
    result: (answer) => ({ id: sentRecord(dataOf(answer).proposal).id }),
  },
  create_relationship: {
    description: 'Ties two characters, places or items to each other.',
    safety: 'write',
    required: ['universe_id', 'type', 'source_type', 'source_id', 'target_type', 'target_id'],
    type: 'create',
    entity: 'relationship',
    // Everything but the universe's id becomes the body, so optional fields go along with the five
    // other required ones.
    request({ universe_id, ...link }) {
      return { method: 'POST', path: apiPath`/universes/${sentText(universe_id)}/relationships`, body: link }
    },
    // There is no `result`, so the whole answer is kept.
    done: () => 'Created the relationship',
  },
  write_scene_script: {
    description: 'Saves a script for a scene. Earlier versions stay.',
    safety: 'write',
    required: ['universe_id', 'project_id', 'scene_id', 'content'],
    type: 'create',
    entity: 'scene_script_revision',
    // `content` is read from `fields` itself, as `idsOf` is meant for ids, and goes on just as it
    // came.
    request(fields) {
      const { universe_id = '', project_id = '', scene_id = '' } = idsOf(fields)
      const path = apiPath`/universes/${universe_id}/movies/${project_id}/scenes/${scene_id}/script-revisions`
      return { method: 'POST', path, body: { content: fields.content } }
    },
    done: () => 'Wrote the script of the scene',
    // `id` is that of the new revision, from the answer. The ids of where it belongs are added
    // from what was sent.
    result: ({ id }, { scene_id, project_id, universe_id }) => ({ id, scene_id, project_id, universe_id }),
  },
  write_chapter_script: {
    description: 'Saves a script for a chapter. Earlier versions stay.',
    safety: 'write',
    required: ['universe_id', 'project_id', 'chapter_id', 'content'],
    type: 'create',
    entity: 'chapter_script_revision',
    request: (fields) => ({
      method: 'POST',
      path: `${chapterPath(fields)}/script-revisions`,
      body: { content: fields.content },
    }),
    done: () => 'Wrote the script of the chapter',
    result: ({ id }, { chapter_id, project_id, universe_id }) => ({
      id,
      chapter_id,
      project_id,
      universe_id,
    }),
  },
  lay_out_chapter: {
    description: 'Lays out the script of a chapter on pages. A chapter that has pages keeps them.',
    safety: 'write',
    required: ['universe_id', 'project_id', 'chapter_id', 'body'],
    type: 'update',
    entity: 'chapter',
    // `replace` is fixed to false, so no field that is sent can make this tool replace pages.
    request: (fields) => ({
      method: 'POST',
      path: `${chapterPath(fields)}/layout/apply`,
      body: { body: fields.body, replace: false },
    }),
    // Three entries in `pages` give “Laid out 3 pages”. Anything that is no list counts as 0.
    done: ({ pages }) => `Laid out ${Array.isArray(pages) ? pages.length : 0} pages`,
    // The pages themselves are dropped from what is kept; the sent ids are enough to find the
    // chapter.
    result: (_answer, { chapter_id, project_id, universe_id }) => ({ chapter_id, project_id, universe_id }),
  },
} satisfies Record<string, Tool>

/**
 * Chapters lie in books, so `project_id` stands for a book here, and for a movie in the tools for
 * scenes. Both tools that work on chapters add their own ending to this path.
 */
function chapterPath(fields: Fields): string {
  const { universe_id = '', project_id = '', chapter_id = '' } = idsOf(fields)
  return apiPath`/universes/${universe_id}/books/${project_id}/chapters/${chapter_id}`
}
