import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { contextMenuShortcutClass } from './context-menu'
import { detectShortcutPlatform } from './shortcut-platform'

/** In the order in which people hold them down. */
const keysElsewhere = [
  ['⌘', text('Ctrl')],
  ['⌥', 'Alt'],
  ['⇧', text('Shift')],
] as const

/** The keys of a menu's entry. They are given as Macs write them, such as ⇧⌘Z, and spelled out on other machines. */
export function MenuShortcut({ keys }: { keys: string }) {
  const copy = useStudioCopy()
  const held = keysElsewhere.filter(([symbol]) => keys.includes(symbol)).map(([, name]) => copy(name))
  const spelled = [...held, keys.replaceAll(/[⌘⌥⇧]/g, '')].join('+')
  return (
    <span aria-hidden className={contextMenuShortcutClass}>
      {detectShortcutPlatform(navigator) === 'mac' ? keys : spelled}
    </span>
  )
}
