/*
 * Shows one Cut as a poster card that links to its page, with its length over the picture and a
 * button to delete it. The card keeps no state and changes no data itself.
 */
import { Trash2 } from 'lucide-react'
import { Badge } from '@/frontend/components/ui/badge'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { PosterCard } from '@/frontend/components/worlds/entity-chrome/poster-card'
import { formatShortDuration } from '@/frontend/lib/films/cut-document/frame-times'
import type { CutSummary } from '@/frontend/lib/films/cuts/use-cuts'
import { formatDay } from '@/frontend/lib/language/dates'
import { useLanguage } from '@/frontend/lib/language/language-provider'

interface CutCardProps {
  cut: CutSummary
  href: string
  /**
   * Only reports the wish: the tab that lists the Cuts asks for confirmation before it removes
   * one.
   */
  onDelete: () => void
}

export function CutCard({ cut, href, onDelete }: CutCardProps) {
  const { copy, language } = useLanguage()
  // A missing duration is shown as that of 0, and a Cut without a name gets a title in the
  // reader's language.
  const { name, duration, thumbnail, updated_at: changed } = cut
  return (
    <PosterCard
      href={href}
      title={name || copy('Untitled cut')}
      descriptor={formatDay(changed, language)}
      imageUrl={thumbnail}
      ratio={16 / 9}
      emptyType="cut"
      overlay={
        <Badge variant="onMedia" className="tabular-nums">
          {formatShortDuration(duration ?? 0)}
        </Badge>
      }
      menu={
        <StudioButton
          variant="glass"
          size="sm"
          iconOnly
          aria-label={copy('Delete {0}', name)}
          title={copy('Delete Cut')}
          onClick={onDelete}
        >
          <Trash2 aria-hidden />
        </StudioButton>
      }
    />
  )
}
