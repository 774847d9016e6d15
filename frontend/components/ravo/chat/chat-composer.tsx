/*
 * Lays out all that is needed to write and send a message, or a notice in its place when the open
 * chat is archived or in Trash. ChatComposer makes that choice and frames the pictures, the field
 * and the row of controls, with an offer above them when the page is about another universe. These
 * parts pass each other almost nothing and meet in the store: what is typed becomes the draft, and
 * the controls read the draft to decide whether it can be sent.
 */
import { ArrowUp, ImagePlus } from 'lucide-react'
import { EntityInput } from '@/frontend/components/ravo/composer/entity-input'
import { ComposerBacklight } from '@/frontend/components/ravo/voice/composer-backlight'
import { RavoVoiceButton } from '@/frontend/components/ravo/voice/ravo-voice-button'
import { aiGradientStopsAlt } from '@/frontend/components/ui/ai-gradient'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { stripMentionTokens } from '@/frontend/lib/ravo/chat/mention-tokens'
import { cn } from '@/frontend/lib/styling/cn'
import { ArchivedNotice } from './archived-notice'
import { ChatPreferencesMenu } from './chat-preferences-menu'
import { ModelMenu } from './model-menu'
import { SelectedPictures } from './selected-pictures'
import { UniverseMenu } from './universe-menu'
import { useChatUniverse } from './use-chat-universe'
import { useConversations } from './use-conversations'
import { useIsRavoBusy, useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** The field for a message, with all that belongs to sending it. */
export function ChatComposer({
  isSpacious = false,
  className,
}: {
  /**
   * Changes the radius from 16 to 20 and turns the light off, whatever Ravo is doing.
   */
  isSpacious?: boolean
  className?: string
}) {
  const isAtWork = useRavoChat(({ isLoading, isTalking }) => isLoading || isTalking)
  // The field gets the chat's universe, or that of the page if the chat has none.
  const { universeId, universeOfPage } = useChatUniverse()
  const { open } = useConversations()
  // Has to stay below the hooks: React expects the same ones in each render, and this return comes
  // and goes as a chat is archived or restored. With no open chat both dates are undefined, so the
  // composer shows.
  if (open?.archived_at || open?.deleted_at) return <ArchivedNotice chat={open} className={className} />

  return (
    <div className={cn('flex flex-col gap-2', className)}>
      <OtherUniverseNotice />
      <ComposerBacklight
        active={isAtWork && !isSpacious}
        borderRadius={isSpacious ? 20 : 16}
        gradientStops={aiGradientStopsAlt}
      >
        <SelectedPictures />
        <EntityInput universeId={universeId ?? universeOfPage?.id} isSpacious={isSpacious} />
        <ComposerControls />
      </ComposerBacklight>
    </div>
  )
}

/**
 * The row under the field. The growing span pushes the voice and send buttons to the far end.
 */
function ComposerControls() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // Holds back the picture button alone. Sending goes by isBusy instead.
  const isLoading = useRavoChat((state) => state.isLoading)
  // The pictures are one value of panel, so this button is no longer pressed once panel holds
  // another value.
  const hasPictures = useRavoChat(({ panel }) => panel === 'pictures')
  // Measured after stripMentionTokens, so only an empty rest disables sending. Selected pictures
  // aren't asked about here and don't enable the button by themselves.
  const isBlank = useRavoChat(({ draft }) => !stripMentionTokens(draft))
  const isBusy = useIsRavoBusy()
  return (
    <div className="flex items-center gap-0.5 p-2">
      <UniverseMenu />
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        title={copy('Add image')}
        aria-label={copy('Add image')}
        pressed={hasPictures}
        disabled={isLoading}
        onClick={() => actions.toggle('pictures')}
      >
        <ImagePlus aria-hidden />
      </StudioButton>
      <ModelMenu />
      <ChatPreferencesMenu />
      <span className="grow" />
      <RavoVoiceButton />
      <StudioButton
        variant="primary"
        size="sm"
        iconOnly
        title={copy('Send message')}
        aria-label={copy('Send message')}
        disabled={isBusy || isBlank}
        onClick={() => void actions.sendAgentMessage()}
        className="ml-1"
      >
        <ArrowUp aria-hidden />
      </StudioButton>
    </div>
  )
}

/** The page shows another universe than the one that the chat is about. */
function OtherUniverseNotice() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // The universe can't be switched from here while a reply is loading.
  const isLoading = useRavoChat((state) => state.isLoading)
  const { universe, universeOfPage } = useChatUniverse()
  // Without a universe on the page there is nothing to offer. A chat without one compares as
  // undefined, which differs from the page's id, so the notice shows and names the context "None".
  if (!universeOfPage || universeOfPage.id === universe?.id) return null
  return (
    <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1 px-1 text-ui-12 text-ink-2">
      <span>{copy('Chat context · {0}', universe?.name ?? copy('None'))}</span>
      <StudioButton
        size="sm"
        disabled={isLoading}
        onClick={() => actions.chooseChatUniverse(universeOfPage.id)}
        className="h-6 px-2.5 text-ui-12"
      >
        {copy('Use this page · {0}', universeOfPage.name)}
      </StudioButton>
    </div>
  )
}
