/*
 * Shows tags as removable chips above a field that adds more, with suggestions looked up for a
 * universe. The editor holds only the typed text and whether the list is open or has a highlighted
 * item; the tags belong to the parent, which hears of changes through onAdd and onRemove and
 * passes the new list back down. Enter, comma, Tab and a pressed suggestion all end in the same
 * add step, which splits the text and then empties the field.
 */
import { Autocomplete } from '@base-ui/react/autocomplete'
import { Tag, X } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { menuZIndex } from '@/frontend/components/ui/layers'
import { popupLevel, popupPortalClass, popupSurfaceClass } from '@/frontend/components/ui/popup-surface'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useTagSuggestions } from '@/frontend/lib/media/use-tag-suggestions'
import { cn } from '@/frontend/lib/styling/cn'

interface MediaTagEditorProps {
  /** Whose tags are suggested. */
  universeId?: string
  /**
   * Each tag is also a React key, so they have to be distinct. Their order counts too: Backspace
   * takes the last one.
   */
  tags: readonly string[]
  /** The field stays open meanwhile: the next tag is often half typed already. */
  saving: boolean
  /**
   * Called once per tag, trimmed and never empty. One entry such as "red, blue" makes two calls in
   * a row, before a new list can come down.
   */
  onAdd: (tag: string) => void
  onRemove: (tag: string) => void
}

export function MediaTagEditor({ universeId, tags, saving, onAdd, onRemove }: MediaTagEditorProps) {
  const copy = useStudioCopy()
  // The list reports a pressed suggestion through the same value change as typing. The reason
  // item-press tells them apart and sends the suggestion to add instead of leaving its name in the
  // field.
  const [typed, setTyped] = useState('')
  // Only half of the condition: the popup also needs at least one suggestion, so focus may set
  // this before any have arrived.
  const [isOpen, setOpen] = useState(false)
  // True while a suggestion is highlighted. Enter then belongs to the list; otherwise the
  // half-typed text would be added along with the suggestion.
  const [isChoosing, setChoosing] = useState(false)
  // Both sides are compared in lower case, so a held "Forest" also hides a suggested "forest".
  const held = new Set(tags.map((tag) => tag.toLowerCase()))
  const suggestions = useTagSuggestions(universeId, typed).filter(({ name }) => !held.has(name.toLowerCase()))

  // Text made of commas and blanks alone adds nothing, yet still clears the field.
  const add = (text: string) => {
    // Lists are filtered by tags that commas join, so no tag holds one.
    for (const tag of text.split(',')) if (tag.trim()) onAdd(tag.trim())
    setTyped('')
  }
  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    // While Japanese text is composed, Enter ends the composition. A chosen suggestion is added by the list.
    if (event.nativeEvent.isComposing || (event.key === 'Enter' && isChoosing)) return
    const lastTag = tags.at(-1)
    // Enter is taken even in an empty field, so it can't submit a form around it. Comma and Tab
    // need some text first; without it Tab moves the focus on as usual. Both add what was typed,
    // even while a suggestion is highlighted.
    if (event.key === 'Enter' || ((event.key === ',' || event.key === 'Tab') && typed.trim())) {
      // Keeps the comma out of the field that is about to be cleared, and keeps Tab from leaving
      // it.
      event.preventDefault()
      add(typed)
    } else if (event.key === 'Backspace' && !event.repeat && typed === '' && lastTag !== undefined) {
      // Held down to clear the field, the key stops before the tags.
      onRemove(lastTag)
    }
  }
  return (
    <div className="flex flex-col gap-2">
      {tags.length > 0 && (
        <ul className="flex flex-wrap gap-1.5">
          {tags.map((tag) => (
            <li
              key={tag}
              className="inline-flex h-7 max-w-full items-center gap-1.5 rounded-full bg-ink/8 pl-2.5 text-ui-12 font-medium"
            >
              <Tag aria-hidden className="size-3 shrink-0 text-ink-2" />
              <span className="truncate">{tag}</span>
              <button
                type="button"
                aria-label={copy('Remove tag {0}', tag)}
                onClick={() => onRemove(tag)}
                className="grid size-7 shrink-0 place-items-center rounded-full text-ink-2 transition-colors hover:bg-ink/8 hover:text-ink"
              >
                <X aria-hidden className="size-3" />
              </button>
            </li>
          ))}
        </ul>
      )}
      <Autocomplete.Root
        items={suggestions}
        mode="none"
        itemToStringValue={({ name }) => name}
        value={typed}
        onValueChange={(value, { reason }) => (reason === 'item-press' ? add(value) : setTyped(value))}
        open={isOpen && suggestions.length > 0}
        onOpenChange={setOpen}
        onItemHighlighted={(item) => setChoosing(item !== undefined)}
      >
        <div className="relative">
          <Tag
            aria-hidden
            className="pointer-events-none absolute top-1/2 left-3 size-3.5 -translate-y-1/2 text-ink-2"
          />
          <Autocomplete.Input
            render={<Input className="pl-8.5" />}
            aria-label={copy('Add tag…')}
            aria-busy={saving}
            placeholder={copy('Add tag…')}
            onFocus={() => setOpen(true)}
            // An open list closes by itself. One whose suggestions are still on their way would open later.
            onBlur={() => suggestions.length === 0 && setOpen(false)}
            onKeyDown={onKeyDown}
          />
        </div>
        <Autocomplete.Portal className={popupPortalClass}>
          <Autocomplete.Positioner ref={popupLevel} align="start" sideOffset={4} collisionPadding={8}>
            <Autocomplete.Popup
              className={cn('w-(--anchor-width) rounded-surface p-1', menuZIndex.popover, popupSurfaceClass)}
            >
              <Autocomplete.List className="max-h-48 overflow-y-auto overscroll-contain">
                {(suggestion: (typeof suggestions)[number]) => (
                  <Autocomplete.Item
                    key={suggestion.name}
                    value={suggestion}
                    className="flex cursor-pointer items-center justify-between gap-3 rounded-control px-2 py-1.5 text-ui-13 select-none data-highlighted:bg-ink/10"
                  >
                    <span className="truncate">{suggestion.name}</span>
                    <span className="text-ui-12 text-ink-2 tabular-nums">{suggestion.usage_count}×</span>
                  </Autocomplete.Item>
                )}
              </Autocomplete.List>
            </Autocomplete.Popup>
          </Autocomplete.Positioner>
        </Autocomplete.Portal>
      </Autocomplete.Root>
    </div>
  )
}
