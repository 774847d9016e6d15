/*
 * Shows the saved bubble styles in two lists, applies one to the draft, removes one after a second
 * press, and saves the draft's look under a name. Applying goes through the shared editing object
 * and so changes only the draft, while saving and removing are mutations that carry the book
 * along. Both mutations report failure through one message, which each new attempt clears first.
 */
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { BUBBLE_SHAPES } from '@/frontend/lib/books/bubbles/bubble-shapes'
import {
  applyBubbleStyle,
  applyBubbleTextStyle,
  type BubbleStyle,
  toBubbleStyleSettings,
} from '@/frontend/lib/books/bubbles/bubble-styles'
import {
  type BookOfStyles,
  type StyleScope,
  useBubbleStyles,
  useDeleteBubbleStyle,
  useSaveBubbleStyle,
} from '@/frontend/lib/books/page-editor/use-bubble-styles'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { FieldLabelRow } from '../controls/field-label-row'
import { BubbleSection } from './bubble-section'
import { SavedStyleList } from './saved-style-list'
import type { BubbleEditing } from './use-bubble-draft'

/** The looks that are kept for this book and for all books, and a way to keep this one. */
export function SavedStylesSection({ editing, book }: { editing: BubbleEditing; book: BookOfStyles }) {
  const copy = useStudioCopy()
  const { bubble, words, change, selectPoint } = editing
  const styles = useBubbleStyles(book)
  const saving = useSaveBubbleStyle()
  const deleting = useDeleteBubbleStyle()
  const [name, setName] = useState('')
  // One mark serves both lists, so marking a style in one of them lifts the mark from a style in
  // the other.
  const [markedId, mark] = useState<string>()
  const [problem, setProblem] = useState('')

  // Bubble and words change in a single edit, so the draft's history takes them as one and undo
  // cannot part them. A bubble without words stays without them.
  const apply = ({ settings }: BubbleStyle) => {
    change((draft) => ({
      bubble: applyBubbleStyle(draft.bubble, settings),
      words: draft.words && applyBubbleTextStyle(draft.words, settings),
    }))
    // The selected point is an index into the former outline. In the new one the same number could
    // name another point or none.
    selectPoint(undefined)
  }
  const remove = ({ id }: BubbleStyle) => {
    // With A marked, a press on the bin of B only moves the mark to B. Removing B takes one more
    // press.
    if (id !== markedId) {
      mark(id)
      return
    }
    setProblem('')
    // A failure leaves the mark where it is, so the next press on that bin tries again at once.
    deleting.mutate(
      { ...book, styleId: id },
      {
        onSuccess: () => mark(undefined),
        onError: (error) => setProblem(humanizeError(error, text('Could not remove style'))),
      },
    )
  }

  const shape = BUBBLE_SHAPES.find(({ id }) => id === bubble.shape)
  // Serves as the placeholder and as the name that is saved when the field is empty or holds only
  // spaces. A shape that BUBBLE_SHAPES does not list is called 'Custom'.
  const usualName = copy('{0} bubble', copy(shape?.label ?? 'Custom'))
  const save = (scope: StyleScope) => {
    setProblem('')
    // The settings come from the draft, so a look can be kept before the page itself has it.
    saving.mutate(
      { ...book, scope, name: name.trim() || usualName, settings: toBubbleStyleSettings(bubble, words) },
      {
        // Emptied only on success. After a failure the typed name is still there for another try.
        onSuccess: () => setName(''),
        onError: (error) => setProblem(humanizeError(error, text('Could not save style'))),
      },
    )
  }

  // Styles are split by project_id: the book's own id puts one here, a missing id puts it in the
  // library, and one with some other id would show in neither. Before the data arrives both lists
  // are empty.
  const own = styles.data?.filter(({ project_id }) => project_id === book.projectId) ?? []
  const library = styles.data?.filter(({ project_id }) => !project_id) ?? []
  const list = { onApply: apply, onRemove: remove, markedId, isRemoving: deleting.isPending }
  return (
    <BubbleSection title={copy('Saved styles')}>
      <p className="text-ui-12 text-ink-2">
        {copy(
          'Styles keep the shape, finish, and typography. Dialogue and placement stay unique to each bubble.',
        )}
      </p>
      <ReadList
        query={styles}
        room="lines"
        isEmpty={!styles.data}
        failed={copy('Saved styles couldn’t be read.')}
        empty=""
      >
        <SavedStyleList {...list} title={copy('This project')} styles={own} />
        <SavedStyleList {...list} title={copy('My library')} styles={library} />
      </ReadList>
      <div>
        <FieldLabelRow label={copy('Save current style')} />
        <Input
          aria-label={copy('Save current style')}
          value={name}
          maxLength={80}
          placeholder={usualName}
          onChange={({ target }) => setName(target.value)}
          className="mb-2 h-8 text-ui-12"
        />
        <div className="flex flex-wrap gap-2">
          <StudioButton size="sm" disabled={saving.isPending} onClick={() => save('project')}>
            {copy(saving.isPending ? 'Saving…' : 'Save to this project')}
          </StudioButton>
          <StudioButton size="sm" disabled={saving.isPending} onClick={() => save('library')}>
            {copy('Save to my library')}
          </StudioButton>
        </div>
      </div>
      {problem && (
        <p role="alert" ref={bringIntoView} className="text-ui-12 text-fault">
          {copy(problem)}
        </p>
      )}
    </BubbleSection>
  )
}

/** The last line of the column would appear below its edge. */
const bringIntoView = (line: HTMLElement | null) => line?.scrollIntoView({ block: 'nearest' })
