import { text } from '@/frontend/lib/language/text'
import type { PageGuideStep } from '@/frontend/lib/studio-frame/guides/page-guide'

/** What a step points at: the first element under its name that can be seen. */
export function findGuideTarget({ target }: Pick<PageGuideStep, 'target'>): HTMLElement | undefined {
  const named = document.querySelectorAll<HTMLElement>(`[data-onboarding-target="${target}"]`)
  return [...named].find(isVisibleElement)
}

/** In milliseconds. A guide may begin with something that this page doesn't show. */
const longestWait = 4000

/** Pages load after the layout around them: a guide that came first would point at nothing. */
export async function guideTargetShown(step: Pick<PageGuideStep, 'target'>): Promise<void> {
  const end = performance.now() + longestWait
  while (!findGuideTarget(step) && !isPageMissing() && performance.now() < end) {
    await new Promise((resolve) => requestAnimationFrame(resolve))
  }
}

function isVisibleElement(element: HTMLElement) {
  const { width, height } = element.getBoundingClientRect()
  const { display, visibility, opacity } = getComputedStyle(element)
  return width > 0 && height > 0 && display !== 'none' && visibility !== 'hidden' && opacity !== '0'
}

const stateNotes: Record<string, string | undefined> = {
  empty: text('Nothing is saved here yet. Use the create action to start your first item.'),
  filtered: text('No items match these filters. Clear or adjust them before creating a replacement.'),
  loading: text('This workspace is loading. Wait for the saved items before deciding anything is missing.'),
  error: text(
    'The saved items could not be loaded. Use Refresh and check your connection before creating duplicates.',
  ),
}

/** What the state of a list adds to its step. */
export function guideStateNote(target: HTMLElement): string | undefined {
  return stateNotes[target.dataset.guideState ?? '']
}

export function isPageMissing(): boolean {
  return document.querySelector('[data-guide-state="missing"]') !== null
}
