/*
 * Draws the links to the sections of the settings page and marks the active one. A click glides to
 * the section, writes its id into the address and reports the pick. Which section is active is the
 * parent's to decide, through the active prop.
 */
import type { MouseEvent } from 'react'
import { glideToTop } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'
import { replaceBrowserUrl } from '@/frontend/components/ui/replace-browser-url'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { SettingsSectionId, settingsSections } from './settings-sections'

export function SettingsSectionNav({
  sections,
  active,
  onPick,
}: {
  /**
   * Typed by the entries rather than by the whole list, so a caller can pass only some of them.
   */
  sections: readonly (typeof settingsSections)[number][]
  active: SettingsSectionId
  onPick: (id: SettingsSectionId) => void
}) {
  const copy = useStudioCopy()
  const goTo = (id: SettingsSectionId) => (event: MouseEvent) => {
    // Stops the browser's own jump to the anchor, which would get ahead of the glide.
    event.preventDefault()
    const section = document.getElementById(id)
    // If the section isn't on the page there is nothing to glide to, but the address and the pick
    // still change.
    if (section) glideToTop(section)
    // Path and query are kept and only the hash changes: picking Creative at /settings?tab=1 gives
    // /settings?tab=1#creative.
    const { pathname, search } = window.location
    replaceBrowserUrl(`${pathname}${search}#${id}`)
    onPick(id)
  }
  return (
    <nav
      aria-label={copy('Settings sections')}
      // With room for the focus ring at all sides.
      className="sticky top-[max(0px,var(--page-top)-0.5rem)] z-10 -mx-1 -my-2 flex shrink-0 gap-1 overflow-x-auto bg-page px-1 py-2 [scrollbar-width:none] lg:static lg:-my-1 lg:py-1 @min-[1100px]/settings:w-50 @min-[1100px]/settings:flex-col"
    >
      {sections.map(({ id, label }) => (
        <a
          key={id}
          href={`#${id}`}
          aria-current={id === active ? 'location' : undefined}
          onClick={goTo(id)}
          className={cn(
            'shrink-0 rounded-full px-3 py-1.5 text-ui-13 font-medium whitespace-nowrap transition-colors duration-150 motion-reduce:transition-none',
            id === active ? 'bg-ink/10 text-ink' : 'text-ink-2 hover:bg-ink/6 hover:text-ink',
          )}
        >
          {label}
        </a>
      ))}
    </nav>
  )
}
