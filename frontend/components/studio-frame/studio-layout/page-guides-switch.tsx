/*
 * Shows the guide preference as a menu item with the role of a switch and asks
 * `useStudioGuidePrefs` to change it. It keeps no state of its own: text, colour and
 * `aria-checked` follow what the hook reports.
 */
import { optionOnClass } from '@/frontend/components/ui/chip'
import { DropdownMenuItem } from '@/frontend/components/ui/dropdown-menu'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useStudioGuidePrefs } from '@/frontend/lib/studio-frame/guides/studio-guide-prefs'
import { cn } from '@/frontend/lib/styling/cn'

/** Turns the page guides on and off. It stands in a menu, so the arrow keys reach it. */
export function PageGuidesSwitch({ className }: { className?: string }) {
  const copy = useStudioCopy()
  // `isReady` and `isUpdating` disable the switch, as a click sends the opposite of `enabled`,
  // which must be known and settled by then.
  const { prefs, isReady, isUpdating, setEnabled } = useStudioGuidePrefs()
  const { enabled } = prefs
  return (
    <DropdownMenuItem
      role="switch"
      aria-checked={enabled}
      aria-label={copy(enabled ? 'Disable page guides' : 'Enable page guides')}
      disabled={!isReady || isUpdating}
      closeOnClick={false}
      onClick={() => {
        // A failed change is reported in a toast; without the catch it would be an unhandled
        // rejection.
        setEnabled(!enabled).catch((error: Error) => toast.error(copy(error.message)))
      }}
      className={cn(
        'h-6 rounded-full px-2.5 py-0 text-ui-12 font-medium inset-ring transition-colors duration-150',
        enabled ? optionOnClass : 'bg-ink/8 text-ink-2 inset-ring-transparent data-highlighted:bg-ink/14',
        className,
      )}
    >
      {copy(enabled ? 'On' : 'Off')}
    </DropdownMenuItem>
  )
}
