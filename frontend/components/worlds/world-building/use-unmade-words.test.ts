// @vitest-environment jsdom
import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUnmadeWords } from './use-unmade-words'

const open = () => renderHook(() => useUnmadeWords<{ name: string }>('new character'))

test('words that couldn’t be made come back, also when their page was opened again meanwhile', () => {
  const first = open()
  // Opened before anything is kept, so neither of the two pages has words left.
  const second = open()
  first.result.current.keepFailed({ name: 'Tove' })
  second.result.current.keep({ name: 'Mara' })
  expect(open().result.current.left).toEqual({ name: 'Mara' })
  // Once the page's own words are gone, the failed ones show. The opening that shows them also
  // forgets them, so the next finds nothing.
  second.result.current.keep(undefined)
  expect(open().result.current.left).toEqual({ name: 'Tove' })
  expect(open().result.current.left).toBeUndefined()
})
