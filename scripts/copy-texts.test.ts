/*
 * Checks findTexts on one small component that reaches the translator by literal, mark, member and
 * unknown name.
 */
import { expect, test } from 'vitest'
import { findTexts } from './copy-texts'

test('finds what a translator is given, directly and by name', () => {
  const code = `import { text } from '@/frontend/lib/language/text'
    const tabs = [{ id: 'one', label: 'First tab' }, { id: 'two', label: text('Second tab') }]
    const Tabs = () => <>
      <p className="not text">{copy(isBusy ? 'Busy…' : 'Ready', 3)}</p>
      {tabs.map((tab) => <b key={tab.id}>{copy(tab.label)}</b>)}
      {language.copy(fromService)}
    </>`
  const texts = findTexts([{ path: 'tabs.tsx', code }])
  expect(texts.certain).toEqual([
    { text: 'Second tab', places: ['tabs.tsx:2'] },
    { text: 'Busy…', places: ['tabs.tsx:4'] },
    { text: 'Ready', places: ['tabs.tsx:4'] },
  ])
  // `copy(tab.label)` leads to both labels, but “Second tab” is marked and so already certain. The
  // class name is never asked for.
  expect(texts.likely).toEqual([{ text: 'First tab', places: ['tabs.tsx:2'] }])
  expect(texts.unknown).toEqual([{ name: 'fromService', place: 'tabs.tsx:6' }])
})
