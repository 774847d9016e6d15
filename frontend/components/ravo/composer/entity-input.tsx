/*
 * Binds the composer area to an editable element and to React. The area owns the nodes in that
 * element and their history; React draws what lies around them and, through portals, the inside of
 * each chip. The area's store gives the text and the query behind an “@”, and from these come the
 * rows of the list. A key goes first to the open list, then to the text, and otherwise to the
 * browser.
 */
import { type ClipboardEvent, type KeyboardEvent, useId } from 'react'
import { createPortal } from 'react-dom'
import { useStore } from 'zustand'
import { useOpenRavoChat } from '@/frontend/components/ravo/chat/use-ravo-chat'
import { EntityReferenceChip } from '@/frontend/components/ravo/messages/entity-reference-chip'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useEntityDirectory } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { cn } from '@/frontend/lib/styling/cn'
import { chipsIn } from './composer-text'
import { MentionList } from './mention-list'
import { namedAtStart, suggestMentions } from './mention-search'
import { useComposerArea } from './use-composer-area'

interface EntityInputProps {
  /** Whose records can be mentioned. Without one, universes can. */
  universeId?: string
  /**
   * Gives the field a greater height, both at least and at most.
   */
  isSpacious?: boolean
}

/** Where a message to Ravo is written. An “@” mentions a record. */
export function EntityInput({ universeId, isSpacious = false }: EntityInputProps) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const { allEntities, isLoading, error } = useEntityDirectory(universeId)
  const area = useComposerArea(allEntities)
  const { text, query } = useStore(area)
  // Joins the field to the list for screen readers: `MentionList` gives its rows ids of this one,
  // a hyphen and their index, and `aria-activedescendant` names the highlighted one.
  const listId = useId()
  const chips = chipsIn(text)
  // An empty query still counts, since a bare “@” already opens the list; only undefined means
  // that nothing is looked for. Records that have a chip in the text are passed along so that they
  // aren't offered again.
  const rows =
    query === undefined
      ? []
      : suggestMentions(
          allEntities,
          query,
          chips.map(({ entity }) => entity),
        )
  const [highlighted, setHighlighted] = useStateOf(query ?? '', 0)
  // Undefined if no row matches. Enter then means nothing to the list and goes on to send the
  // message.
  const row = rows[highlighted]
  // Behind a whole name the sentence goes on.
  const isListOpen = query !== undefined && (rows.length > 0 || !namedAtStart(query, allEntities))
  const placeholder = copy('Ask Ravo anything…')

  /** The browser would copy the chips with their buttons. */
  const copyWords = (event: ClipboardEvent): boolean => {
    // A chip is copied as “@” and its name. With nothing selected the answer is false, so that a
    // cut takes nothing out.
    const words = area.selectedWords()
    event.preventDefault()
    if (words) event.clipboardData.setData('text/plain', words)
    return words !== ''
  }

  /** Does what a key means for the list. Tells whether it means anything there. */
  const handleInList = ({ key }: KeyboardEvent): boolean => {
    if (!isListOpen) return false
    const step = { ArrowDown: 1, ArrowUp: -1 }[key]
    // Adding the number of rows keeps the step up from becoming negative: of 5 rows, going up from
    // 0 gives (0 - 1 + 5) % 5 = 4. Without rows, `|| 1` avoids a remainder by zero, which would be
    // NaN.
    if (step) setHighlighted((now) => (now + step + rows.length) % (rows.length || 1))
    else if (key === 'Escape') area.stopSearch()
    else if (key === 'Enter' && row) area.mention(row)
    else return false
    return true
  }

  // Does what a key means for the text, and tells whether the browser must leave it alone.
  // Backspace and Delete answer false when no chip lies beside the caret, and the browser then
  // deletes as usual.
  const handleInText = (event: KeyboardEvent): boolean => {
    const { key, shiftKey } = event
    const hasCommand = event.metaKey || event.ctrlKey
    // With Shift held the key arrives as “Z”, hence the lower case.
    if (hasCommand && key.toLowerCase() === 'z') (shiftKey ? area.redo : area.undo)()
    else if (hasCommand && key.toLowerCase() === 'y') area.redo()
    else if (key === 'Enter' && shiftKey) area.insert('\n')
    else if (key === 'Enter') {
      // Linking publishes the text with the tokens of its new chips, so it must come before
      // sending.
      area.link(allEntities)
      void actions.sendAgentMessage()
    } else if (key === 'Backspace') return area.removeBeside('before')
    else if (key === 'Delete') return area.removeBeside('behind')
    else return false
    return true
  }

  // The editable element gets no children from React, because the area replaces its nodes itself.
  // Each portal is keyed by the number of its chip, which stays unique even if two chips mention
  // the same record.
  return (
    <div className="relative text-ui-13">
      {text.length === 0 && (
        <p aria-hidden className="pointer-events-none absolute inset-x-3 top-3 truncate text-ink-2">
          {placeholder}
        </p>
      )}
      <div
        ref={area.attach}
        role="textbox"
        tabIndex={0}
        contentEditable="plaintext-only"
        aria-multiline
        aria-label={copy('Message Ravo')}
        aria-placeholder={placeholder}
        aria-autocomplete="list"
        aria-controls={isListOpen ? listId : undefined}
        aria-activedescendant={row && `${listId}-${highlighted}`}
        onFocus={area.search}
        onBlur={({ currentTarget, relatedTarget }) => {
          // The caret is read while the selection may still be in the field, so that `focus` can
          // later put it back there.
          area.keepCaret()
          area.stopSearch()
          // Whoever looks into another window goes on here, and a chip that is pressed must stay in its place.
          if (document.hasFocus() && !currentTarget.contains(relatedTarget)) area.link(allEntities)
        }}
        onCopy={copyWords}
        onCut={(event) => {
          // The browser's own cut has been stopped, so the selection is replaced by nothing here.
          // That also makes it a step that can be undone.
          if (copyWords(event)) area.insert('')
        }}
        onPaste={(event: ClipboardEvent) => {
          // Only plain words are taken over. Each kind of line end becomes a single `\n`, because
          // every character counts as a place: “a\r\nb” must take three, not four.
          event.preventDefault()
          area.insert(event.clipboardData.getData('text/plain').replace(/\r\n?/g, '\n'))
        }}
        onKeyDown={(event) => {
          // While Japanese text is composed, all keys belong to the composition.
          if (event.nativeEvent.isComposing) return
          // The list is asked first, so that Enter picks the highlighted record instead of sending
          // the message.
          if (handleInList(event) || handleInText(event)) event.preventDefault()
        }}
        className={cn(
          'overflow-y-auto overscroll-contain px-3 pt-3 wrap-anywhere whitespace-pre-wrap outline-none',
          isSpacious ? 'max-h-52 min-h-24' : 'max-h-45 min-h-17',
        )}
      />
      {chips.map((chip) =>
        createPortal(
          <EntityReferenceChip entity={chip.entity} isRemovable onRemove={() => area.remove(chip)} />,
          area.elementOf(chip),
          String(chip.number),
        ),
      )}
      {isListOpen && (
        <MentionList
          id={listId}
          field={area.element}
          rows={rows}
          highlighted={highlighted}
          isInUniverse={universeId !== undefined}
          isLoading={isLoading}
          hasFailed={error !== null}
          onChoose={area.mention}
        />
      )}
    </div>
  )
}
