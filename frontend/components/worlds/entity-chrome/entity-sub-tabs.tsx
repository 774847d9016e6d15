/*
 * Renders a row of tabs with their panels, and keeps the choice itself while reporting it to the
 * parent. The parent can still steer it: a changed `defaultValue` that leads to another starting
 * tab replaces what was chosen. Labels come in English and are translated here, for the tab's
 * text, its title and its accessible name alike.
 */
import { Tabs as Primitive } from '@base-ui/react/tabs'
import { type ReactNode, useState } from 'react'
import { Tabs, TabsContent, TabsTrigger } from '@/frontend/components/ui/tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { EntityTabLabel } from './entity-tab-label'

export interface EntitySubTab {
  value: string
  /** In English. */
  label: string
  icon: ReactNode
  /**
   * Zero is shown as a count; only undefined leaves it out.
   */
  count?: number
  content: ReactNode
}

/**
 * On small screens each tab is an icon, from `sm` on a label, with the icon added on the active
 * one. The count shows on the active tab alone.
 */
const classes = {
  icon: 'inline-flex sm:hidden sm:group-data-active/tab:inline-flex',
  label: 'hidden sm:inline',
  count: 'hidden font-normal text-ink-2 tabular-nums group-data-active/tab:inline',
}

/** Tabs within a tab. They follow `defaultValue` whenever it changes. */
export function EntitySubTabs({
  tabs,
  defaultValue,
  className,
  onValueChange,
}: {
  tabs: readonly EntitySubTab[]
  defaultValue?: string
  className?: string
  onValueChange?: (tab: string) => void
}) {
  const copy = useStudioCopy()
  // A default that names none of these tabs, such as `media` among `images` and `videos`, falls
  // back to the first.
  const start = (tabs.find(({ value }) => value === defaultValue) ?? tabs[0])?.value ?? ''
  const [selection, setSelection] = useState({ start, tab: start })
  // Setting state while rendering makes React render again at once, before the old tab reaches the
  // screen. The condition is what ends this: after the update both starts are equal.
  if (selection.start !== start) setSelection({ start, tab: start })

  // Keeps the current `start`, so the choice lasts until the default moves to another tab.
  const choose = (tab: string) => {
    setSelection({ start, tab })
    onValueChange?.(tab)
  }
  return (
    <Tabs value={selection.tab} onValueChange={choose} className={cn('mt-6 flex flex-col gap-5', className)}>
      <Primitive.List className="flex items-center gap-1 overflow-x-auto [scrollbar-width:none]">
        {tabs.map(({ value, label, icon, count }) => (
          <TabsTrigger
            key={value}
            value={value}
            title={copy(label)}
            aria-label={count === undefined ? copy(label) : `${copy(label)} ${count}`}
            className="group/tab px-2.5 text-ui-12 data-active:font-semibold"
          >
            <EntityTabLabel classes={classes} icon={icon} label={copy(label)} count={count} />
          </TabsTrigger>
        ))}
      </Primitive.List>
      {tabs.map(({ value, content }) => (
        // The tab says already what the heading of a media list would say.
        <TabsContent key={value} value={value} className="[&_[data-nested-media-heading]]:hidden">
          {content}
        </TabsContent>
      ))}
    </Tabs>
  )
}
