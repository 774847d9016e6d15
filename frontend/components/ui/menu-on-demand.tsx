import { cloneElement, type ComponentProps, type ReactElement, type ReactNode, useState } from 'react'
import { DropdownMenu, DropdownMenuContent, DropdownMenuTrigger } from './dropdown-menu'

interface MenuOnDemandProps {
  button: ReactElement<ComponentProps<'button'>>
  align?: ComponentProps<typeof DropdownMenuContent>['align']
  /** Unless false, the page behind stands still while the menu is open. */
  modal?: boolean
  /** Makes the menu's rows. */
  children: () => ReactNode
}

/**
 * A menu that exists once its button was pressed. Where hundreds of tiles have one, the menus would cost more than
 * all else of the tiles.
 */
export function MenuOnDemand({ button, align = 'end', modal, children }: MenuOnDemandProps) {
  const [wantedBy, setWantedBy] = useState<'key' | 'pointer'>()
  if (!wantedBy) {
    return cloneElement(button, {
      'aria-haspopup': 'menu',
      'aria-expanded': false,
      onClick: ({ detail }) => setWantedBy(detail === 0 ? 'key' : 'pointer'),
    })
  }
  return (
    <DropdownMenu defaultOpen modal={modal}>
      <DropdownMenuTrigger render={button} />
      <DropdownMenuContent
        align={align}
        onFocus={({ target, currentTarget }) => {
          // A menu that opens as it comes into the page doesn't know that a key did it, and begins at no row.
          if (wantedBy !== 'key' || target !== currentTarget) return
          setWantedBy('pointer')
          currentTarget.querySelector<HTMLElement>('[role^=menuitem]:not([data-disabled])')?.focus()
        }}
      >
        {children()}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
