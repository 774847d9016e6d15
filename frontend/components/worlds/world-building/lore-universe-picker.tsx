/*
 * A select of universes, controlled by its parent, that passes on the id of the chosen one and
 * shows its name.
 */
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Chooses the universe of what is being created; it reads like a part of the line it stands in. */
export function LoreUniversePicker({
  value,
  onValueChange,
  universes,
}: {
  /**
   * The id of a universe from the list; the select keeps no choice of its own.
   */
  value: string
  onValueChange: (universeId: string) => void
  universes: readonly { id: string; name: string }[]
}) {
  const copy = useStudioCopy()
  // Judged by the list alone: as long as it is empty, the select is disabled and its placeholder
  // speaks of loading. A caller that wants the select usable has to pass at least one universe.
  const isLoading = universes.length === 0
  return (
    <Select value={value} onValueChange={onValueChange} disabled={isLoading}>
      <SelectTrigger
        aria-label={copy('Universe')}
        className="h-6 w-auto max-w-60 gap-1 rounded-[6px] bg-transparent px-0 py-0 text-ui-12 text-ink-2 hover:bg-transparent hover:text-ink data-popup-open:bg-transparent data-popup-open:text-ink data-popup-open:inset-ring-transparent [&>svg]:mr-0 [&>svg]:size-3"
      >
        <SelectValue placeholder={copy(isLoading ? 'Loading universes...' : 'Select Universe')} />
      </SelectTrigger>
      <SelectContent>
        {universes.map(({ id, name }) => (
          <SelectItem key={id} value={id}>
            {name}
          </SelectItem>
        ))}
      </SelectContent>
    </Select>
  )
}
