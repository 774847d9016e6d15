/*
 * Shows one list of chapters in two ChapterOutline variants that share a single rows state, so a
 * deletion in either outline changes both. Numbers are not kept in that state but derived from
 * position on each render. The first outline alone gets a reorder handler, which moves the entry
 * in the shared rows.
 */
import { useState } from 'react'
import { ChapterOutline } from '@/frontend/components/writing/outlines/chapter-outline'
import type { OutlineRow } from '@/frontend/lib/books/chapters/chapter-outline'
import { moveListItem } from '@/frontend/lib/writing/story-order/story-order'
import { Section } from './section'

/**
 * The title doubles as the id, so titles must be unique; more is spread last and overrides any
 * default.
 */
const row = (title: string, more: Partial<OutlineRow>): OutlineRow => ({
  id: title,
  number: 0,
  title,
  state: 'draft',
  label: 'Draft',
  tone: 'neutral',
  words: 1250,
  pages: 0,
  proposal: false,
  ...more,
})

const chapters = [
  row('Of the first lamp', { state: 'approved', label: 'Approved', tone: 'ready', pages: 12 }),
  row('Of wind, and of questions', { label: 'Ravo proposed a revision', tone: 'ravo', proposal: true }),
  row('Of number forty-one, and of everything that was cut out of the handbook', {
    state: 'review',
    label: 'Needs your review',
    tone: 'attention',
  }),
  row('Of silence', { state: 'empty', label: 'Not started', words: 0 }),
]

export function Outlines() {
  const [rows, setRows] = useState(chapters)
  // Replaces the 0 set by row: once the first chapter is deleted, the former second has index 0
  // and gets number 1.
  const numbered = rows.map((chapter, index) => ({ ...chapter, number: index + 1 }))
  const remove = ({ id }: OutlineRow) => setRows(rows.filter((chapter) => chapter.id !== id))
  return (
    <>
      <Section title="List">
        <div className="w-full max-w-xl">
          <ChapterOutline
            rows={numbered}
            hrefFor={() => '/'}
            currentId="Of silence"
            onReorder={(from, to) => setRows(moveListItem(rows, from, to))}
            onDelete={remove}
          />
        </div>
      </Section>
      <Section title="Rail">
        <div className="w-60">
          <ChapterOutline
            variant="rail"
            rows={numbered}
            hrefFor={() => '/'}
            currentId="Of silence"
            onDelete={remove}
          />
        </div>
      </Section>
    </>
  )
}
