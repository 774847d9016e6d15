/*
 * Shows what opens above a page: dropdown menus, a context menu, tooltips and toasts. Menus
 * arranges three menu components, each with its own trigger, and adds the tooltips and toasts
 * itself. Toasts appear in two ways: the buttons call toast, which takes effect elsewhere on the
 * page and so needs a ToastHost mounted, while the ToastItem elements are drawn in place and need
 * none.
 */
import { Copy, Ellipsis, Pencil, Share, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import {
  contextMenuIconClass,
  contextMenuItemClass,
  contextMenuPanelClass,
  contextMenuSeparatorClass,
  contextMenuShortcutClass,
  useContextMenuPosition,
  type Point,
} from '@/frontend/components/ui/context-menu'
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Portal } from '@/frontend/components/ui/portal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast, ToastItem } from '@/frontend/components/ui/toast'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { Section } from './section'

/**
 * Puts each sort of menu item into one menu: plain, disabled, submenu, checkbox and radio. The
 * item that stays open does so by preventing the default of its select event, which would close
 * the menu. The confirmation is a sibling of the menu and not part of its content, so it doesn't
 * depend on the menu still being open after Delete is chosen.
 */
function EverythingMenu() {
  const [grid, setGrid] = useState(true)
  // Must equal the value of one of the radio items, name or date, or none of them is marked.
  const [sort, setSort] = useState('name')
  // Set by the Delete item and cleared through onClose. Confirming runs an empty handler, so
  // nothing is deleted.
  const [asking, setAsking] = useState(false)
  return (
    <>
      <DropdownMenu>
        <DropdownMenuTrigger render={<StudioButton iconOnly />} aria-label="More">
          <Ellipsis aria-hidden />
        </DropdownMenuTrigger>
        <DropdownMenuContent className="w-56">
          <DropdownMenuLabel>Act One</DropdownMenuLabel>
          <DropdownMenuItem>
            <Pencil aria-hidden /> Rename
          </DropdownMenuItem>
          <DropdownMenuItem disabled>
            <Copy aria-hidden /> Duplicate
          </DropdownMenuItem>
          <DropdownMenuItem onSelect={(event) => event.preventDefault()}>Stays open</DropdownMenuItem>
          <DropdownMenuSub>
            <DropdownMenuSubTrigger>
              <Share aria-hidden /> Share
            </DropdownMenuSubTrigger>
            <DropdownMenuSubContent>
              <DropdownMenuItem>Copy link</DropdownMenuItem>
              <DropdownMenuItem>Export</DropdownMenuItem>
            </DropdownMenuSubContent>
          </DropdownMenuSub>
          <DropdownMenuSeparator />
          <DropdownMenuCheckboxItem checked={grid} onCheckedChange={setGrid}>
            Show grid
          </DropdownMenuCheckboxItem>
          <DropdownMenuRadioGroup value={sort} onValueChange={setSort}>
            <DropdownMenuRadioItem value="name">By name</DropdownMenuRadioItem>
            <DropdownMenuRadioItem value="date">Nach Änderungsdatum</DropdownMenuRadioItem>
          </DropdownMenuRadioGroup>
          <DropdownMenuSeparator />
          <DropdownMenuItem onSelect={() => setAsking(true)}>
            <Trash2 aria-hidden /> Delete…
          </DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>
      <ConfirmationModal
        isOpen={asking}
        onClose={() => setAsking(false)}
        onConfirm={() => {}}
        title="Delete Cut"
        itemName="Act One"
        confirmText="Delete"
      />
    </>
  )
}

/**
 * Sixty items, Universe 1 to Universe 60, to show a menu with far more entries than the others.
 * The index can serve as key because the list never changes its order.
 */
function LongMenu() {
  return (
    <DropdownMenu>
      <DropdownMenuTrigger render={<StudioButton />}>Many items</DropdownMenuTrigger>
      <DropdownMenuContent>
        {Array.from({ length: 60 }, (_, index) => (
          <DropdownMenuItem key={index}>Universe {index + 1}</DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * Builds a menu from bare buttons and the shared classes, without the dropdown components. The
 * roles are therefore written out by hand, and the empty icon span on Paste takes the icon's place
 * so that its text can line up with the other items.
 */
function ContextMenu() {
  // Doubles as the open flag: undefined means closed. Choosing Duplicate clears it and so closes
  // the menu.
  const [point, setPoint] = useState<Point>()
  // Called on each render, also while the menu is closed and point is undefined, because a hook
  // may not be called conditionally. The ref and style it returns belong on the panel.
  const { ref, style } = useContextMenuPosition(point)
  return (
    <div
      data-testid="context-area"
      className="grid h-24 w-64 place-items-center rounded-surface bg-surface-2 text-ink-2"
      onContextMenu={(event) => {
        // Keeps the browser's own context menu from opening as well.
        event.preventDefault()
        // These coordinates count from the corner of the viewport, not of the page or of this
        // area. A further right-click in the area sets a new point, so the open menu is given a
        // new place.
        setPoint({ x: event.clientX, y: event.clientY })
      }}
    >
      Right-click here
      {point && (
        <Portal>
          <div ref={ref} style={style} role="menu" className={contextMenuPanelClass}>
            <button
              type="button"
              role="menuitem"
              className={contextMenuItemClass}
              onClick={() => setPoint(undefined)}
            >
              <span className={contextMenuIconClass}>
                <Copy aria-hidden />
              </span>
              Duplicate <span className={contextMenuShortcutClass}>⌘D</span>
            </button>
            <button type="button" role="menuitem" disabled className={contextMenuItemClass}>
              <span className={contextMenuIconClass} />
              Paste
            </button>
            <div className={contextMenuSeparatorClass} />
            <button type="button" role="menuitem" className={contextMenuItemClass}>
              <span className={contextMenuIconClass}>
                <Trash2 aria-hidden />
              </span>
              Delete <span className={contextMenuShortcutClass}>⌫</span>
            </button>
          </div>
        </Portal>
      )}
    </div>
  )
}

export function Menus() {
  // The last tooltip is disabled, as a contrast to the two before it. Of the four toast items only
  // the warning gets an action; for the other tones the expression is false, which React renders
  // as nothing.
  return (
    <>
      <Section title="Menus">
        <EverythingMenu />
        <LongMenu />
        <ContextMenu />
      </Section>
      <Section title="Tooltips">
        <Tooltip label="Generate with AI">
          <StudioButton>Hover me</StudioButton>
        </Tooltip>
        <Tooltip label="Neighbour">
          <StudioButton>And me</StudioButton>
        </Tooltip>
        <Tooltip label="Never" disabled>
          <StudioButton>Not me</StudioButton>
        </Tooltip>
      </Section>
      <Section title="Toasts">
        <StudioButton onClick={() => toast.success('Saved to Halcyon Drift.')}>Success</StudioButton>
        <StudioButton onClick={() => toast.error('The service didn’t answer. Nothing was changed.')}>
          Error
        </StudioButton>
        <StudioButton
          onClick={() => {
            // The id is kept per click, so two exports started shortly after each other each
            // finish their own toast.
            const id = toast.loading('Exporting the Cut…')
            // Passing the id again makes the success message take over the loading toast after a
            // second and a half, where a call without it would have no tie to that toast.
            setTimeout(() => toast.success('The Cut is exported.', { id }), 1500)
          }}
        >
          Loading, then success
        </StudioButton>
        {(['success', 'error', 'warning', 'loading'] as const).map((tone) => (
          <ToastItem
            key={tone}
            tone={tone}
            onDismiss={() => {}}
            action={tone === 'warning' && <StudioButton size="sm">Purchase credits</StudioButton>}
          >
            You have insufficient credits to complete this generation.
          </ToastItem>
        ))}
      </Section>
    </>
  )
}
