import { BookOpenText, Eraser, Save } from 'lucide-react'
import { useEffect, useRef, type ReactNode } from 'react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface PromptCardHandlers {
  onClear?: () => void
  onSave?: () => void
  /** Puts the words of the page at hand into the prompt. */
  onInsertContext?: () => void
  canInsertContext?: boolean
}

/** The buttons beside the title of a card that holds a prompt. */
export function PromptCardHeaderActions({
  onClear,
  onSave,
  showClear = false,
  showSave = false,
  onInsertContext,
  canInsertContext = false,
}: PromptCardHandlers & { showClear?: boolean; showSave?: boolean }) {
  const copy = useStudioCopy()
  return (
    <ActionCluster>
      {onInsertContext && (
        <ActionClusterButton
          title={copy('Insert context')}
          disabled={!canInsertContext}
          onClick={onInsertContext}
        >
          <BookOpenText aria-hidden />
        </ActionClusterButton>
      )}
      {showClear && onClear && (
        <ActionClusterButton title={copy('Clear')} onClick={onClear}>
          <Eraser aria-hidden />
        </ActionClusterButton>
      )}
      {showSave && onSave && (
        <ActionClusterButton title={copy('Save')} onClick={onSave}>
          <Save aria-hidden />
        </ActionClusterButton>
      )}
    </ActionCluster>
  )
}

interface PublishedActions {
  /** How the card takes what stands beside its title. Without it the editor shows no buttons. */
  onHeaderActions?: (actions: ReactNode) => void
  leadingActions?: ReactNode
  /** Changes whenever the leading actions have to be shown anew. */
  leadingActionsKey?: string | number
}

/** Shows the buttons of an editor in the title of the card around it. */
export function usePromptCardHeaderActions({
  onClear,
  onSave,
  onInsertContext,
  canInsertContext = false,
  hasContent = false,
  ...published
}: PromptCardHandlers & PublishedActions & { hasContent?: boolean }) {
  const handlers = useSteadyFunctions({ onClear, onSave, onInsertContext })
  const showSave = Boolean(onSave) && hasContent
  usePublished(
    <PromptCardHeaderActions
      {...handlers}
      showClear
      showSave={showSave}
      canInsertContext={canInsertContext}
    />,
    `${canInsertContext} ${hasContent} ${showSave}`,
    published,
  )
}

/** The same for prompts without fields of their own. */
export function useInsertContextHeaderAction({
  onInsertContext,
  canInsertContext = false,
  ...published
}: Pick<PromptCardHandlers, 'onInsertContext' | 'canInsertContext'> & PublishedActions) {
  const handlers = useSteadyFunctions({ onInsertContext })
  usePublished(
    <PromptCardHeaderActions {...handlers} canInsertContext={canInsertContext} />,
    String(canInsertContext),
    published,
  )
}

/** Only when what the buttons show has changed: each publication draws the card, and with it the editor, anew. */
function usePublished(buttons: ReactNode, shown: string, published: PublishedActions) {
  const { onHeaderActions, leadingActions, leadingActionsKey } = published
  const last = useRef('')
  useEffect(() => {
    const next = `${shown} ${leadingActionsKey}`
    if (last.current === next) return
    last.current = next
    onHeaderActions?.(
      <>
        {leadingActions}
        {buttons}
      </>,
    )
  })
}
