import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { contextMenuShortcutClass } from './context-menu'
import { spellKeys } from './spell-keys'

/** The keys of a menu's entry, given as Macs write them. */
export function MenuShortcut({ keys }: { keys: string }) {
  const copy = useStudioCopy()
  return (
    <span aria-hidden className={contextMenuShortcutClass}>
      {spellKeys(keys, copy)}
    </span>
  )
}
