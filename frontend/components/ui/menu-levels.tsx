import { ChevronLeft, ChevronRight } from 'lucide-react'
import { createContext, type ReactNode, useContext, useState } from 'react'
import {
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
} from './dropdown-menu'
import { useIsAtLeast } from './window-width'

const LevelContext = createContext<(rows: ReactNode) => void>(() => {})

/** The rows of a menu, some of which are a `MenuBranch`. A menu that closes forgets which one was open. */
export function MenuLevels({ backLabel, children }: { backLabel: string; children: ReactNode }) {
  const hasRoomBeside = useHasRoomBeside()
  const [opened, open] = useState<ReactNode>()
  if (!opened || hasRoomBeside) return <LevelContext value={open}>{children}</LevelContext>
  return (
    <>
      <DropdownMenuItem closeOnClick={false} onClick={() => open(undefined)}>
        <ChevronLeft aria-hidden />
        {backLabel}
      </DropdownMenuItem>
      <DropdownMenuSeparator />
      {opened}
    </>
  )
}

/** A row that leads to more rows: beside the menu or, in a narrow window, in its place. */
export function MenuBranch({ label, children }: { label: ReactNode; children: ReactNode }) {
  const open = useContext(LevelContext)
  if (useHasRoomBeside()) {
    return (
      <DropdownMenuSub>
        <DropdownMenuSubTrigger>{label}</DropdownMenuSubTrigger>
        <DropdownMenuSubContent className="max-h-80 w-56">{children}</DropdownMenuSubContent>
      </DropdownMenuSub>
    )
  }
  return (
    <DropdownMenuItem closeOnClick={false} onClick={() => open(children)}>
      {label}
      <ChevronRight aria-hidden className="-mr-0.5 ml-auto" />
    </DropdownMenuItem>
  )
}

export const useHasRoomBeside = () => useIsAtLeast(640)
