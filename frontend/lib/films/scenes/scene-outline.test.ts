import { expect, test } from 'vitest'
import { normalizeScriptBundle } from '@/frontend/lib/writing/scripts/script-bundle'
import { nextSceneToWrite, sceneScriptStatus, sceneScriptText, sceneStats } from './scene-outline'

const draft = { id: 'd', content: 'Draft' }
const approved = { id: 'a', content: 'Approved', revision_number: 1, status: 'approved' }
const version = { id: 'v', content: 'Version', revision_number: 2, status: 'draft' }

test.each([
  ['a draft over an approved version', { draft, approved_revision: approved }, 'Draft', 'Draft saved'],
  ['a newer version', { current_revision: version, approved_revision: approved }, 'Version', 'Version saved'],
  ['the approved version', { current_revision: version, approved_revision: version }, 'Version', 'Approved'],
  ['a text from before the script', {}, 'Old', 'In progress'],
  ['a draft that was emptied', { draft: { id: 'd', content: '' } }, '', 'Draft saved'],
])('a scene with %s', (_case, answer, scriptText, status) => {
  const script = normalizeScriptBundle('scene', 's', answer)
  expect(sceneScriptText({ content: 'Old' }, script)).toBe(scriptText)
  expect(sceneScriptStatus(scriptText, script)).toBe(status)
})

test('a script counts its beats, else its words, and what it refers to', () => {
  const one = [{ id: 'x', name: 'X' }]
  const context = { characters: one, places: one, items: [] }
  expect(sceneStats({ context }, '# Panel 1: Dawn\nTove wakes.')).toEqual(['1 beat', '2 references'])
  expect(sceneStats({ context: { characters: [], places: [], items: [] } }, 'Tove wakes.')).toEqual([
    '2 words',
  ])
})

const scene = (status: string, started = status !== 'Not started') => ({ status, started })

test('the next scene to write is one that was begun, then one that wasn’t, then the first', () => {
  const [done, empty, begun] = [scene('Approved'), scene('Not started'), scene('Draft saved')]
  expect(nextSceneToWrite([done, empty, begun])).toBe(begun)
  expect(nextSceneToWrite([done, empty])).toBe(empty)
  expect(nextSceneToWrite([done, scene('Approved')])).toBe(done)
})
