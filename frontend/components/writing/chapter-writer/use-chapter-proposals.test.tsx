// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { beforeEach, expect, test } from 'vitest'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { normalizeScriptBundle } from '@/frontend/lib/writing/scripts/script-bundle'
import { useChapterProposals } from './use-chapter-proposals'

/**
 * Version v1 is the current one. Version v2 names a source run, and the tests expect it to be
 * offered without anyone asking.
 */
const script = normalizeScriptBundle('chapter', 'c', {
  current_revision: { id: 'v1', revision_number: 1, content: 'Mine' },
  revisions: [{ id: 'v2', revision_number: 2, content: 'Ravo’s', source_run_id: 'run' }],
})
/**
 * The current revision comes second in the normalized list, after the newer v2.
 */
const [, mine] = script.revisions

/**
 * Mounts the hook around a small draft. Calling it again within a test acts as a reload, because
 * storage is kept until the next test begins.
 */
function open(first = { script, isDirty: false }) {
  const adopted: string[] = []
  /** What a replaced text leaves as a version. */
  const kept: string[] = []
  const adoptRevision = (id: string) => void adopted.push(id)
  // Only replaceContent writes to kept; setContent doesn't. That shows which of the two ways undo
  // has taken.
  const use = ({ script, isDirty }: typeof first) => {
    const [content, setContent] = useState('Mine, longer')
    const replaceContent = async (text: string) => {
      kept.push(content)
      setContent(text)
      return true
    }
    const draft = {
      isOpen: true,
      script,
      content,
      setContent,
      replaceContent,
      adoptRevision,
      isDirty,
    } as ChapterProseDraft
    return { content, ...useChapterProposals({ universeId: 'u', projectId: 'b', chapterId: 'c' }, draft) }
  }
  const { result, rerender } = renderHook(use, { initialProps: first })
  return { adopted, kept, now: () => result.current, rerender }
}

// Generated texts and dismissals outlive a mount, so one test would otherwise find those of
// another.
beforeEach(() => {
  localStorage.clear()
  sessionStorage.clear()
})

// The version covers the generated text without removing it. Rejecting the version uncovers “New”,
// and rejecting that clears it from storage too, which leaves v2 for both mounts.
test('a text of the assistant waits while an earlier version is looked at, and through a reload', () => {
  const { now } = open()
  act(() => now().offerGenerated('New'))
  act(() => mine && now().offerVersion(mine))
  expect(now().offered).toMatchObject({ source: 'version', text: 'Mine' })
  act(() => now().reject())
  expect(now().offered?.text).toBe('New')
  expect(open().now().offered?.text).toBe('New')
  act(() => now().reject())
  expect([now().offered?.text, open().now().offered?.text]).toEqual(['Ravo’s', 'Ravo’s'])
})

// The first undo finds the proposed text untouched and simply sets the old one back. The second
// finds “Ravo’s and mine”, which differs from the proposal, so it goes through replaceContent and
// is kept. Adopted still holds a single v2, because the adjusted text was not adopted.
test('an accepted text can be taken back; one that was adjusted is no version any more', async () => {
  const { now, adopted, kept } = open()
  await act(() => now().accept())
  expect([now().content, now().offered, adopted]).toEqual(['Ravo’s', null, ['v2']])
  await act(() => now().undo())
  expect([now().content, now().offered?.text]).toEqual(['Mine, longer', 'Ravo’s'])

  act(() => now().toggleAdjusting())
  act(() => void now().adjust('Ravo’s and mine'))
  await act(() => now().accept())
  expect([now().content, now().offered, adopted]).toEqual(['Ravo’s and mine', null, ['v2']])
  await act(() => now().undo())
  expect([now().content, kept.at(-1)]).toEqual(['Mine, longer', 'Ravo’s and mine'])
})

// The first render has nothing to offer, so v2 counts as an arrival during writing. In a fresh
// mount it is there from the start and the changes are shown.
test('whoever is writing keeps their field when a proposal arrives', () => {
  const { now, rerender } = open({ script: { ...script, revisions: [] }, isDirty: true })
  rerender({ script, isDirty: true })
  expect([now().offered?.text, now().view]).toEqual(['Ravo’s', 'current'])
  expect(open().now().view).toBe('changes')
})
