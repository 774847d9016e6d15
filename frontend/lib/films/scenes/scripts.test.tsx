import { QueryClient } from '@tanstack/react-query'
import { beforeEach, expect, test, vi } from 'vitest'
import { useChapterScript, useSaveChapterScriptDraft } from '@/frontend/lib/books/chapters/use-chapter-script'
import { renderQueryHook } from '@/frontend/lib/cache/render-query-hook'
import {
  sceneScriptKey,
  useCreateSceneScriptRevision,
  useSaveSceneScriptDraft,
} from '@/frontend/lib/films/scenes/use-scene-script'
import { normalizeScriptRevision } from '@/frontend/lib/records/script-records'
// @vitest-environment jsdom
import { wait } from '@/frontend/lib/values/wait'
import { normalizeScriptBundle } from '@/frontend/lib/writing/scripts/script-bundle'

vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'authenticated' }),
}))

const version = (id: string, revision_number: number, status = 'draft') => ({ id, revision_number, status })

test('a script reads the same however the service names and wraps it', () => {
  const revisions = [version('a', 1, 'approved'), version('c', 3), version('b', 2)]
  const plain = normalizeScriptBundle('scene', 's', { revisions })
  expect(plain).toMatchObject({
    scene_id: 's',
    draft: null,
    current_revision: { id: 'c' },
    approved_revision: { id: 'a' },
    selected_revision: { id: 'a' },
  })
  expect(plain.revisions.map(({ id }) => id)).toEqual(['c', 'b', 'a'])
  expect(normalizeScriptBundle('scene', 's', { data: { items: revisions, draft: {} } })).toEqual(plain)
})

test('an approved version that the list leaves out still stands in it', () => {
  const script = normalizeScriptBundle('chapter', 'c', {
    approvedRevision: version('old', 2, 'approved'),
    current_revision: version('new', 3),
    revisions: [version('new', 3), version('first', 1), { revision_number: 9 }],
    draft: { id: 'd' },
  })
  expect(script.revisions.map(({ id }) => id)).toEqual(['new', 'old', 'first'])
  expect(script).toMatchObject({ current_revision: { id: 'new' }, draft: { chapter_id: 'c', content: '' } })
  expect(script).not.toHaveProperty('selected_revision')
})

test('what a version lacks is filled in', () => {
  const answer = { id: 'r', revision: 7, text: 'Dawn.', status: 'new', blocks: 'none', content_hash: '' }
  expect(normalizeScriptRevision('scene', answer)).toEqual({
    id: 'r',
    scene_id: '',
    revision_number: 7,
    schema_version: 1,
    content: 'Dawn.',
    blocks: undefined,
    status: 'draft',
    created_at: '',
  })
  expect(normalizeScriptRevision('scene', { id: '' })).toBeUndefined()
})

const scene = { universeId: 'u', projectId: 'm', sceneId: 's' }
let client: QueryClient
const service = vi.fn<typeof fetch>()
beforeEach(() => {
  client = new QueryClient()
  service.mockReset()
  vi.stubGlobal('fetch', service)
})

const hook = <Result,>(use: () => Result) => renderQueryHook(client, use).current

test('a saved version becomes the current one; an answer without one changes nothing', async () => {
  const key = sceneScriptKey('u', 'm', 's')
  client.setQueryData(key, normalizeScriptBundle('scene', 's', { revisions: [version('a', 1)] }))
  service.mockResolvedValueOnce(Response.json({ revision: version('b', 2) }))
  await hook(useCreateSceneScriptRevision).mutateAsync({ ...scene, content: 'x', blocks: [{}] })
  expect(JSON.parse(service.mock.calls[0]?.[1]?.body as string)).toEqual({
    content: 'x',
    blocks: [{}],
    schema_version: 2,
  })
  const shown = client.getQueryData(key)
  expect(shown).toMatchObject({ current_revision: { id: 'b' }, revisions: [{ id: 'b' }, { id: 'a' }] })

  service.mockResolvedValueOnce(Response.json({ data: {} }))
  const saving = hook(useSaveSceneScriptDraft).mutateAsync({ ...scene, content: 'x' })
  await expect(saving).rejects.toThrow('Scene script draft response was invalid')
  expect(client.getQueryData(key)).toBe(shown)
})

const drafted = (content: string) => Response.json({ draft: { id: 'd', content } })

test('a draft outlives a read that began before it was saved', async () => {
  const chapter = { universeId: 'u', projectId: 'b', chapterId: 'c' }
  service
    .mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 20, drafted('Old'))))
    .mockResolvedValueOnce(drafted('New'))
    .mockResolvedValueOnce(drafted('New'))
  const script = renderQueryHook(client, () => useChapterScript('u', 'b', 'c'))
  await hook(useSaveChapterScriptDraft).mutateAsync({ ...chapter, content: 'New' })
  await wait(40)
  expect(script.current).toMatchObject({ isFetching: false, data: { draft: { content: 'New' } } })
})
