/*
 * Shows the chat's universe as the label of a menu and lets somebody choose another or none.
 * Choices go to the chat store, and `useChatUniverse` works out from there what is shown as
 * chosen. “None” is sent as null, a universe by its id.
 */
import { Globe } from 'lucide-react'
import { ReadList } from '@/frontend/components/ui/read-list'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChoiceMenu, ChoiceMenuItem } from './choice-menu'
import { useChatUniverse } from './use-chat-universe'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** Which universe the chat is about. */
export function UniverseMenu() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const isLoading = useRavoChat((state) => state.isLoading)
  // `universeId` can be set while `universe` is undefined, as when the list is still loading. Then
  // neither “None” nor a universe is marked as chosen.
  const { universeId, universe, universes } = useChatUniverse()
  // Until its name is there, it still is one.
  const unnamed = universeId ? '…' : copy('None')
  return (
    <ChoiceMenu
      title={copy('Select universe')}
      icon={<Globe aria-hidden className="size-3.5!" />}
      label={universe?.name ?? unnamed}
      disabled={isLoading}
    >
      <ReadList query={universes} room="lines" empty={copy('No universes found')}>
        <ChoiceMenuItem isChosen={!universeId} onChoose={() => actions.chooseChatUniverse(null)}>
          {copy('None')}
        </ChoiceMenuItem>
        {universes.data?.map(({ id, name }) => (
          <ChoiceMenuItem
            key={id}
            isChosen={id === universe?.id}
            onChoose={() => actions.chooseChatUniverse(id)}
          >
            {name}
          </ChoiceMenuItem>
        ))}
      </ReadList>
    </ChoiceMenu>
  )
}
