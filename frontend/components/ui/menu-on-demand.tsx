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
  const [isWanted, setWanted] = useState(false)
  if (!isWanted) {
    return cloneElement(button, {
      'aria-haspopup': 'menu',
      'aria-expanded': false,
      onClick: () => setWanted(true),
    })
  }
  return (
    <DropdownMenu defaultOpen modal={modal}>
      <DropdownMenuTrigger render={button} />
      <DropdownMenuContent align={align}>{children()}</DropdownMenuContent>
    </DropdownMenu>
  )
}
