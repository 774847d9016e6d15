/*
 * Chooses between two pickers for the pictures of the next message: the browser of the chat's
 * universe, or the inbox if there is none. Both read the selected pictures from the chat state and
 * hand a pick to the same action, so the selection carries over when one picker gives way to the
 * other. Closing either of them shows no panel.
 */
import { UniverseImageBrowser } from '@/frontend/components/media/pickers/universe-image-browser'
import { InboxImagePicker } from '@/frontend/components/ravo/composer/inbox-image-picker'
import { useChatUniverse } from './use-chat-universe'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** Picks pictures for the next message, in the place of the messages. */
export function ChatPictures({ isSpacious = false }: { isSpacious?: boolean }) {
  const { actions } = useOpenRavoChat()
  const pictures = useRavoChat((state) => state.pictures)
  const { universe } = useChatUniverse()
  const onClose = () => actions.show(undefined)
  if (!universe) {
    return (
      <InboxImagePicker
        isOpen
        onClose={onClose}
        selectedUrls={pictures}
        onSelectImage={actions.addPicture}
        compact={!isSpacious}
      />
    )
  }
  return (
    <UniverseImageBrowser
      isOpen
      onCloseAction={onClose}
      presentation="inline"
      universeId={universe.id}
      universeName={universe.name}
      multiSelect
      selectedUrls={pictures}
      onSelectImageAction={actions.addPicture}
      compact={!isSpacious}
    />
  )
}
