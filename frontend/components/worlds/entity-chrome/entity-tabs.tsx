/*
 * Draws an entity's tab bar and its panels, with a second row of tabs inside those that hold
 * others. A single value runs through both levels: the outer bar turns a held id into the tab that
 * holds it, and the inner row takes the same id as its start. Choices on either level go to the
 * same `onValueChange`. Which tabs appear follows from the contents, so a page adds or drops a tab
 * through its children.
 */
import { type ReactNode, useState } from 'react'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { EntitySubTabs } from './entity-sub-tabs'
import { ENTITY_TAB_CLASSES } from './entity-tab-classes'
import { EntityTabLabel } from './entity-tab-label'
import { getEntityTabIcon, getEntityTabLabel } from './entity-tab-names'
import {
  subTabsOf,
  tabCount,
  type TabContents,
  type TabCounts,
  topLevelTab,
  visibleTabs,
} from './entity-tab-sets'

interface EntityTabsProps {
  entityType: string
  /** What each tab shows, by the tab's id. */
  children: TabContents
  /**
   * Read for the outer bar on the first render only, whereas the inner tabs go on following it.
   */
  defaultValue?: string
  /**
   * Once given, the page must update it from `onValueChange`, or the outer bar won't move.
   */
  value?: string
  onValueChange?: (tab: string) => void
  /** In place of the tabs that the type of entity has. */
  customTabs?: readonly string[]
  /**
   * By tab id, held tabs included; a tab that holds others gets its total from theirs.
   */
  counts?: TabCounts
  /** Other names for some of the tabs, in English. */
  names?: Readonly<Record<string, string | undefined>>
  className?: string
  /** Places the tab bar, as a rule inside the entity's header. */
  renderHeader?: (tabBar: ReactNode) => ReactNode
}

/** The tabs of an entity's page. A tab that holds others shows them inside, and either may be `value`. */
export function EntityTabs({
  entityType,
  children: contents,
  defaultValue,
  value,
  onValueChange,
  customTabs,
  counts,
  names = {},
  className,
  renderHeader,
}: EntityTabsProps) {
  const copy = useStudioCopy()
  const tabs = visibleTabs(entityType, contents, customTabs)
  // Worked out once, so that tabs which appear later don't move the start. `images` becomes
  // `media` if that is shown, and a default that isn't shown gives way to the first tab.
  const [start] = useState(() => {
    const wanted = topLevelTab(defaultValue ?? '', tabs)
    return tabs.includes(wanted) ? wanted : tabs[0]
  })
  // This return has to stay below the hooks, which React needs in the same order on every render.
  if (tabs.length === 0) {
    return (
      <p className="flex h-64 items-center justify-center text-ink-2">
        {copy('No tabs available for this')} {entityType}
      </p>
    )
  }

  // In a header the labels go by the header's width, elsewhere by the window's.
  const classes = renderHeader ? ENTITY_TAB_CLASSES.header : ENTITY_TAB_CLASSES.standalone
  const tabBar = (
    <TabsList className={classes.list}>
      {tabs.map((tab) => {
        // The page's own name wins. The label is also the accessible name, since the classes may
        // hide the text.
        const label = copy(names[tab] ?? getEntityTabLabel(tab, entityType))
        return (
          <TabsTrigger key={tab} value={tab} aria-label={label} className={classes.trigger}>
            <EntityTabLabel
              classes={classes}
              icon={getEntityTabIcon(tab)}
              label={label}
              count={tabCount(tab, subTabsOf(tab, entityType, contents), counts)}
            />
          </TabsTrigger>
        )
      })}
    </TabsList>
  )
  return (
    <Tabs
      {...(value === undefined ? { defaultValue: start } : { value: topLevelTab(value, tabs) })}
      onValueChange={(tab: string) => onValueChange?.(tab)}
      className={cn('flex min-h-0 grow flex-col', className)}
    >
      {renderHeader ? renderHeader(tabBar) : tabBar}
      {tabs.map((tab) => {
        // Empty for a plain tab, which then shows its own content. For Media with pictures and
        // clips it has two entries, and anything given as `contents.media` isn't shown.
        const held = subTabsOf(tab, entityType, contents).map((name) => ({
          value: name,
          label: getEntityTabLabel(name),
          icon: getEntityTabIcon(name, 'size-3'),
          count: tabCount(name, [], counts),
          content: contents[name],
        }))
        // The inner row starts at `value`: `videos` opens the clips, while `media` matches no held
        // tab and opens the first.
        return (
          <TabsContent key={tab} value={tab} className={panelClasses(tab)}>
            {held.length > 0 ? (
              <EntitySubTabs
                tabs={held}
                defaultValue={value ?? defaultValue}
                onValueChange={onValueChange}
                className="mt-0"
              />
            ) : (
              contents[tab]
            )}
          </TabsContent>
        )
      })}
    </Tabs>
  )
}

/** A canvas or a chat fills the window and scrolls its own parts. */
function panelClasses(tab: string): string {
  // These two get no gap and may shrink below their content, so that scrolling happens inside
  // them. The graph also keeps a least height, 52% of the window's but no more than 560px.
  const fillsWindow = tab === 'graph' || tab === 'chat'
  return cn(
    'flex animate-ws-arrive flex-col motion-reduce:animate-none',
    fillsWindow ? 'min-h-0 grow overflow-hidden' : 'gap-6 pt-6',
    tab === 'graph' && 'min-h-[min(52vh,560px)] pt-6',
  )
}
