/*
 * Offers two settings of the chat in a drop-down menu: the voice for live talk, and whether the
 * tools panel is shown. The voice is read and written through the agent hook and the panel through
 * the chat state, so the menu keeps nothing itself and follows changes made elsewhere.
 */
import { SlidersHorizontal } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAgent } from '@/frontend/lib/ravo/chat/use-agent'
import { CHARACTER_VOICE_OPTIONS, isCharacterVoice } from '@/frontend/lib/worlds/entity-forms/character-voice'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

export function ChatPreferencesMenu() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // The tools are shown when the chat's one `panel` value says so, which is why the item below can
  // swap its wording without a flag of its own.
  const areToolsShown = useRavoChat(({ panel }) => panel === 'tools')
  const { ravoRealtimeVoice, setRavoRealtimeVoice } = useAgent()
  // Stays undefined if the current voice is not among the options. The submenu's trigger then
  // shows no voice name, and no radio item is marked.
  const voice = CHARACTER_VOICE_OPTIONS.find(({ value }) => value === ravoRealtimeVoice)
  const name = copy('Chat preferences')
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger
        render={<StudioButton variant="ghost" size="sm" iconOnly title={name} aria-label={name} />}
      >
        <SlidersHorizontal aria-hidden />
      </DropdownMenuTrigger>
      <DropdownMenuContent
        side="top"
        sideOffset={10}
        collisionAvoidance={{ align: 'shift' }}
        className="w-60"
      >
        <DropdownMenuLabel>{name}</DropdownMenuLabel>
        <DropdownMenuSub>
          <DropdownMenuSubTrigger>
            <span className="grow">{copy('Live voice')}</span>
            <span className="text-ui-12 text-ink-2">{voice && copy(voice.label)}</span>
          </DropdownMenuSubTrigger>
          <DropdownMenuSubContent className="w-44">
            <DropdownMenuRadioGroup
              value={ravoRealtimeVoice}
              onValueChange={(chosen: string) => {
                // The radio group hands over a plain string. The guard narrows it to a known voice
                // before it is stored, and any other value leaves the voice as it was.
                if (isCharacterVoice(chosen)) setRavoRealtimeVoice(chosen)
              }}
            >
              {CHARACTER_VOICE_OPTIONS.map(({ value, label, hint }) => (
                <DropdownMenuRadioItem key={value} value={value}>
                  <span className="grow">{copy(label)}</span>
                  <span className="text-ui-12 text-ink-2">{copy(hint)}</span>
                </DropdownMenuRadioItem>
              ))}
            </DropdownMenuRadioGroup>
          </DropdownMenuSubContent>
        </DropdownMenuSub>
        <DropdownMenuSeparator />
        <DropdownMenuItem onSelect={() => actions.toggle('tools')}>
          {copy(areToolsShown ? 'Hide available tools' : 'Available tools')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
