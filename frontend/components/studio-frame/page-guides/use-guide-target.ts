import { useEffect, useState } from 'react'
import type { PageGuideStep } from '@/frontend/lib/studio-frame/guides/page-guide'
import { type Box, type GuideCardPlace, placeGuideCard } from './guide-placement'
import { findGuideTarget, guideStateNote } from './guide-target'

interface SeenTarget {
  box: Box
  card: GuideCardPlace
  note?: string
}

/**
 * Brings what a step points at into view, and follows it. Pages load, scroll and move their parts while a guide
 * is open, so this looks once a frame.
 */
export function useGuideTarget(step: PageGuideStep): SeenTarget | undefined {
  const [seen, setSeen] = useState<SeenTarget>()

  useEffect(() => {
    let shown: HTMLElement | undefined
    let frame = 0
    const look = () => {
      const target = findGuideTarget(step)
      if (target && target !== shown) bringIntoView(target)
      shown = target
      const now = target && read(target)
      setSeen((before) => (JSON.stringify(before) === JSON.stringify(now) ? before : now))
      frame = requestAnimationFrame(look)
    }
    look()
    return () => cancelAnimationFrame(frame)
  }, [step])

  return seen
}

const headerRoom = 64

function bringIntoView(target: HTMLElement) {
  const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches
  const behavior = isCalm ? 'auto' : 'smooth'
  // In the middle of the window, something long would begin beneath the header or far above it.
  const isLong = target.offsetHeight > innerHeight - 2 * headerRoom
  target.style.scrollMarginTop = `${headerRoom}px`
  // The header is away while the page is scrolled down, and comes back at its top.
  if (target.closest('header[inert]')) scrollTo({ top: 0, behavior })
  else target.scrollIntoView({ block: isLong ? 'start' : 'center', inline: 'nearest', behavior })
}

function read(target: HTMLElement): SeenTarget {
  const { left, top, width, height } = target.getBoundingClientRect()
  const box = { left, top, width, height }
  const card = document.querySelector<HTMLElement>('[data-studio-tour="card"]')
  return {
    box,
    card: placeGuideCard(box, card?.offsetHeight ?? 0, { width: innerWidth, height: innerHeight }),
    note: guideStateNote(target),
  }
}
