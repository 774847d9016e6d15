/*
 * Shows the address that AI apps connect to, with a button that copies it. Success is shown in
 * place, by the icon, the tooltip and the accessible label; a failure is handed to the parent,
 * which has the room to show a sentence.
 */
import { Check, Copy } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useCopiedText } from '@/frontend/components/ui/use-copied-text'
import { aiAppConnectionAddress } from '@/frontend/lib/account/ai-app-connections'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function AiAppAddress({ onFailure }: { onFailure: (sentence: string) => void }) {
  const copy = useStudioCopy()
  const { isCopied, copyText } = useCopiedText(undefined, 1500)
  // Ends early once copyText answers with something truthy. Otherwise the sentence sends people to
  // the address itself, which works because its select-all class selects the whole text at one
  // click, even where it is truncated.
  const copyAddress = async () => {
    if (await copyText(aiAppConnectionAddress)) return
    onFailure('Couldn’t copy the address. Select it and copy it by hand.')
  }
  return (
    <div className="flex items-center gap-2">
      <code className="min-w-0 truncate rounded-control bg-ink/8 px-3 py-1.5 text-ui-13 select-all">
        {aiAppConnectionAddress}
      </code>
      <Tooltip label={isCopied ? copy('Copied') : copy('Copy')}>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={isCopied ? copy('Address copied') : copy('Copy the address')}
          onClick={() => void copyAddress()}
        >
          {isCopied ? <Check aria-hidden /> : <Copy aria-hidden />}
        </StudioButton>
      </Tooltip>
    </div>
  )
}
