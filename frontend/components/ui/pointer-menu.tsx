import { type LucideIcon, Sparkles } from 'lucide-react'
import {
  type KeyboardEvent as ReactKeyboardEvent,
  type MouseEvent as ReactMouseEvent,
  useEffect,
  useEffectEvent,
  useRef,
} from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import {
  contextMenuIconClass,
  contextMenuItemClass,
  contextMenuPanelClass,
  contextMenuSeparatorClass,
  type Point,
  useContextMenuPosition,
} from './context-menu'
import { MenuShortcut } from './menu-shortcut'
import { nextOverlayId, pushOverlay, removeOverlay } from './overlay-stack'
import { Portal } from './portal'

export interface MenuAction {
  icon: LucideIcon
  label: string
  shortcut?: string
  disabled?: boolean
  /** Whose work it leads to. */
  special?: 'ai'
  action: () => unknown
}

export interface MenuSeparator {
  type: 'separator'
  /** Leads over to the assistant. */
  accent?: boolean
}

/** Names the entries below it. */
interface MenuHeading {
  type: 'heading'
  label: string
}

export type PointerMenuEntry = MenuAction | MenuSeparator | MenuHeading

/** All entries of the groups that have any, with a line between each two. */
export const separated = (groups: readonly PointerMenuEntry[][]): PointerMenuEntry[] =>
  groups
    .filter((group) => group.length > 0)
    .flatMap((group, index) => (index === 0 ? group : [{ type: 'separator' }, ...group]))

export interface MenuPlace extends Point {
  /** Opened with the keyboard, the menu takes the focus. */
  isByKey: boolean
}

/** Where a context menu was asked for. A key presses no button of the mouse. */
export function menuPlace({ clientX, clientY, button }: MouseEvent | ReactMouseEvent): MenuPlace {
  return { x: clientX, y: clientY, isByKey: button < 0 }
}

interface PointerMenuProps {
  at: MenuPlace
  label: string
  /** A line above the entries. */
  heading?: string
  entries: readonly PointerMenuEntry[]
  onClose: () => void
}

/** The menu of a writing field, at the pointer. The field keeps focus and selection while the mouse is used. */
export function PointerMenu({ at, label, heading, entries, onClose }: PointerMenuProps) {
  const panel = useRef<HTMLDivElement | null>(null)
  const { ref, style } = useContextMenuPosition(at)
  const close = useEffectEvent(onClose)

  const moveFocus = useEffectEvent((event: KeyboardEvent) => {
    const all = itemsOf(panel.current)
    const current = all.indexOf(document.activeElement as HTMLElement)
    const next = { ArrowDown: current + 1, ArrowUp: current - 1, Home: 0, End: -1 }[event.key]
    if (next === undefined) return
    event.preventDefault()
    all.at(next % all.length)?.focus()
  })

  useEffect(() => {
    const id = nextOverlayId('pointer-menu')
    const field = document.activeElement as HTMLElement | null
    pushOverlay({
      id,
      // It comes into the page after this.
      get element() {
        return panel.current
      },
      returnFocus: field,
      onKeyDown(event) {
        if (event.key === 'Escape' || event.key === 'Tab') {
          event.preventDefault()
          close()
        }
        moveFocus(event)
      },
    })
    const onPress = ({ target }: Event) => {
      if (!panel.current?.contains(target as Node)) close()
    }
    const listening = new AbortController()
    const { signal } = listening
    document.addEventListener('pointerdown', onPress, { signal, capture: true })
    // Not `scroll`: Shift and F10 bring what has the focus into view by themselves.
    document.addEventListener('wheel', onPress, { signal, capture: true, passive: true })
    addEventListener('resize', () => close(), { signal })
    return () => {
      listening.abort()
      removeOverlay(id)
    }
  }, [])

  // Until it has its place, the menu is hidden and takes no focus.
  const takesFocus = at.isByKey && style.visibility === 'visible'
  useEffect(() => {
    if (takesFocus) itemsOf(panel.current)[0]?.focus()
  }, [takesFocus])

  return (
    <Portal>
      <div
        ref={(element) => {
          panel.current = element
          ref(element)
        }}
        role="menu"
        aria-label={label}
        style={style}
        className={cn(
          contextMenuPanelClass,
          'transition-[opacity,scale] duration-100 motion-reduce:transition-none starting:scale-95 starting:opacity-0',
        )}
        onMouseDown={(event) => event.preventDefault()}
        onContextMenu={(event) => event.preventDefault()}
        onKeyDown={findByLetter}
      >
        {heading && <Heading label={heading} />}
        {entries.map((entry, index) => {
          if (!('type' in entry)) return <Item key={entry.label} {...entry} onDone={onClose} />
          if (entry.type === 'heading') return <Heading key={entry.label} {...entry} />
          // oxlint-disable-next-line react/no-array-index-key -- separators are nothing but their place
          return <Separator key={index} {...entry} />
        })}
      </div>
    </Portal>
  )
}

const itemsOf = (panel: HTMLElement | null) => [
  ...(panel?.querySelectorAll<HTMLElement>('button:not(:disabled)') ?? []),
]

/** Letters pressed here are no shortcuts of the page: they find the next row that begins with them. */
function findByLetter(event: ReactKeyboardEvent<HTMLElement>) {
  const { key, ctrlKey, metaKey, currentTarget } = event
  if (key.length !== 1) return
  event.stopPropagation()
  if (key === ' ' || ctrlKey || metaKey) return
  const rows = itemsOf(currentTarget)
  const next = rows.findIndex((row) => row === document.activeElement) + 1
  const begins = (row: HTMLElement) => row.textContent.trim().toLowerCase().startsWith(key.toLowerCase())
  ;[...rows.slice(next), ...rows].find(begins)?.focus()
}

const Heading = ({ label }: { label: string }) => (
  <p className="px-2 py-1 text-ui-12 font-medium text-ink-2">{label}</p>
)

function Separator({ accent = false }: MenuSeparator) {
  if (!accent) return <div role="separator" className={contextMenuSeparatorClass} />
  return (
    <div role="separator" className="mx-2 my-1 flex items-center gap-2">
      <span className="h-px flex-1 bg-hairline" />
      <Sparkles className="size-3 text-ravo" aria-hidden />
      <span className="h-px flex-1 bg-hairline" />
    </div>
  )
}

function Item({
  icon: Icon,
  label,
  shortcut,
  disabled,
  special,
  action,
  onDone,
}: MenuAction & { onDone: () => void }) {
  const run = async () => {
    try {
      await action()
    } finally {
      onDone()
    }
  }
  return (
    <button
      type="button"
      role="menuitem"
      disabled={disabled}
      className={cn(contextMenuItemClass, special && 'not-disabled:hover:bg-ravo/12')}
      onClick={() => void run()}
    >
      <span className={cn(contextMenuIconClass, special && 'text-ravo')}>
        <Icon aria-hidden />
      </span>
      <span className="line-clamp-2 first-letter:uppercase">{label}</span>
      {shortcut && <MenuShortcut keys={shortcut} />}
    </button>
  )
}
