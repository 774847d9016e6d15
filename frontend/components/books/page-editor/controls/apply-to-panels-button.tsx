/*
 * A small button that offers to carry one setting over to other panels. It copies nothing itself:
 * a press calls `onPress`, and with a `count` of 0 it is disabled.
 */
import { Layers } from 'lucide-react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'

interface ApplyToPanelsButtonProps {
  /** The setting that the other panels take over. */
  label: string
  /** How many other panels can. */
  count: number
  /**
   * Gets no arguments, so the caller must already know which setting and which panels are meant.
   */
  onPress: () => void
}

export function ApplyToPanelsButton({ label, count, onPress }: ApplyToPanelsButtonProps) {
  const { copy, language } = useLanguage()
  // Both texts below place the label in mid-sentence, so it is adapted to that in the current
  // language first.
  const setting = labelWithinSentence(label, language)
  return (
    <ActionClusterButton
      title={copy('Apply {0} to {1} other unlocked panels in this chapter', setting, count)}
      aria-label={copy('Apply {0} to all unlocked panels in this chapter', setting)}
      disabled={count === 0}
      onClick={onPress}
      className="size-5"
    >
      <Layers aria-hidden className="size-3.5" />
    </ActionClusterButton>
  )
}
