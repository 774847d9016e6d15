// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { openRavoPanel, useIsRavoPanelOpen } from './use-ravo-panel'
import { useTurnsWithRavo } from './use-turns-with-ravo'

// The widths lie on either side of the limit of 1440. At 1439 Ravo pushes the editor's panel aside
// and gives it back on closing; opened again beside Ravo, the panel wins and Ravo closes. At 1440
// both stay.
test.each([
  ['small', 1439, { own: false, ravo: true }, { own: true, ravo: false }],
  ['wide', 1440, { own: true, ravo: true }, { own: true, ravo: true }],
])('in a %s window', (_size, width, besideRavo, openedLast) => {
  window.innerWidth = width
  const { result } = renderHook(() => {
    const [own, setOwn] = useState(true)
    useTurnsWithRavo(own, setOwn)
    return { own, setOwn, ravo: useIsRavoPanelOpen() }
  })
  act(() => openRavoPanel(true))
  expect(result.current).toMatchObject(besideRavo)
  act(() => openRavoPanel(false))
  expect(result.current).toMatchObject({ own: true, ravo: false })
  act(() => openRavoPanel(true))
  act(() => result.current.setOwn(true))
  expect(result.current).toMatchObject(openedLast)
  // The open flag is shared by the whole module, so it must be closed before the next case starts.
  act(() => openRavoPanel(false))
})
