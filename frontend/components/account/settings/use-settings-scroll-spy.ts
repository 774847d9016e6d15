import { useEffect, useRef, useState } from 'react'
import type { SettingsSectionId } from './settings-sections'

/** While a press on the navigation scrolls there, the sections on the way don't count. */
const scrollingTime = 1200

/** Tells which section is being read. */
export function useSettingsScrollSpy(ids: readonly SettingsSectionId[], initial: SettingsSectionId) {
  const [active, setActive] = useState(initial)
  const pickedAt = useRef(-Infinity)
  const list = ids.join()

  useEffect(() => {
    const follow = () => {
      if (performance.now() - pickedAt.current < scrollingTime) return
      const sections = list.split(',').flatMap((id) => document.getElementById(id) ?? [])
      const read = sectionBeingRead(sections)
      if (read) setActive(read.id as SettingsSectionId)
    }
    follow()
    // The scroll of an element is only heard on the way down to it.
    document.addEventListener('scroll', follow, { capture: true, passive: true })
    return () => document.removeEventListener('scroll', follow, { capture: true })
  }, [list])

  return {
    active,
    pick: (id: SettingsSectionId) => {
      pickedAt.current = performance.now()
      setActive(id)
    },
  }
}

function sectionBeingRead(sections: readonly HTMLElement[]): HTMLElement | undefined {
  const column = sections[0]?.parentElement
  if (!column) return undefined
  const scrollsItself =
    column.scrollHeight > column.clientHeight + 1 && getComputedStyle(column).overflowY !== 'visible'
  const scroller = scrollsItself ? column : document.documentElement
  const line = scrollsItself ? column.getBoundingClientRect().top + 96 : 140

  // The last sections are too short to ever reach the line.
  const { scrollTop, clientHeight, scrollHeight } = scroller
  if (scrollTop > 0 && scrollTop + clientHeight >= scrollHeight - 2) return sections.at(-1)
  return sections.findLast((section) => section.getBoundingClientRect().top <= line) ?? sections[0]
}
