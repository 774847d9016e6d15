/*
 * Lists the chat models in a choice menu and marks the one held in the chat state, which a pick
 * changes through the chat's actions. The label and the tick are both derived from that one value,
 * so they cannot disagree.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { chatModels, describeChatModel } from '@/frontend/lib/ravo/chat/chat-models'
import { ChoiceMenu, ChoiceMenuItem } from './choice-menu'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** Which language model answers. */
export function ModelMenu() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const chosen = useRavoChat((state) => state.model)
  // A value that matches no listed model reads `Auto` on the button, and no item has a tick then.
  const label = chatModels.find(({ value }) => value === chosen)?.label ?? 'Auto'
  return (
    <ChoiceMenu title={copy('Select chat model')} label={copy(label)} className="max-h-none w-76">
      {chatModels.map((model) => (
        <ChoiceMenuItem
          key={model.value}
          isChosen={model.value === chosen}
          onChoose={() => actions.chooseModel(model.value)}
        >
          <span className="flex items-baseline gap-2">
            {copy(model.label)}
            <span className="text-ui-11 text-ink-2">{copy(model.tier)}</span>
          </span>
          <span className="block text-ui-12 text-pretty text-ink-2">{describeChatModel(model, copy)}</span>
        </ChoiceMenuItem>
      ))}
    </ChoiceMenu>
  )
}
