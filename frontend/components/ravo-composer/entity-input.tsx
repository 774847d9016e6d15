import { ArrowUp } from 'lucide-react'
import { useOpenRavoChat, useRavoChat } from '@/frontend/components/ravo/use-ravo-chat'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Where a message to Ravo is written. */
export function EntityInput() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const draft = useRavoChat((state) => state.draft)
  const isBusy = useRavoChat(({ isLoading, isOpening }) => isLoading || isOpening)
  return (
    <div className="m-3 flex items-end gap-2 rounded-surface border border-hairline p-2">
      <textarea
        aria-label={copy('Message Ravo')}
        placeholder={copy('Ask Ravo anything…')}
        value={draft}
        onChange={({ target }) => actions.write(target.value)}
        onKeyDown={(event) => {
          if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return
          event.preventDefault()
          void actions.send()
        }}
        className="min-h-16 grow resize-none bg-transparent text-ui-13 outline-none"
      />
      <StudioButton
        variant="primary"
        size="sm"
        iconOnly
        aria-label={copy('Send message')}
        disabled={isBusy || !draft.trim()}
        onClick={() => void actions.send()}
      >
        <ArrowUp aria-hidden />
      </StudioButton>
    </div>
  )
}
