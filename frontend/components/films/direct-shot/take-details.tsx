/*
 * Lists what is known of one Take: its kind, approval, model and resolution, with its generation
 * record in a section below. The kind and the approval come from the Shot's media entry, the model
 * and the size from the resolved asset view, so the first two can be shown before the view is
 * there.
 */
import { CollapsibleSection } from '@/frontend/components/ui/collapsible-section'
import type { ShotMedia } from '@/frontend/lib/films/shots/shot'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { MediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { shotMediaRoleLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import { FactList } from './fact-list'
import { TakeEvidence } from './take-evidence'

interface TakeDetailsProps {
  take: ShotTake & { media: ShotMedia }
  resolved: MediaAssetView | undefined
}

/** The facts of one Take, and on demand how it was made. */
export function TakeDetails({ take: { media }, resolved }: TakeDetailsProps) {
  const copy = useStudioCopy()
  // Without a view all three are undefined: the model row then reads “Not recorded” and the
  // resolution row is left out. With a width of 1920 and a height of 1080 that row reads “1920 ×
  // 1080”.
  const { model, width, height } = resolved ?? {}
  return (
    <div className="flex flex-col gap-2">
      <FactList
        facts={[
          [copy('Kind'), copy(shotMediaRoleLabel(media.role))],
          [copy('Status'), media.status === 'approved' ? copy('Approved') : copy('Not approved yet')],
          [copy('Made with'), model ? publicModelName(model) : copy('Not recorded')],
          width && height ? [copy('Source resolution'), `${width} × ${height}`] : undefined,
        ]}
      />
      <CollapsibleSection title={copy('Evidence')}>
        <TakeEvidence mediaAssetId={media.media_asset_id} />
      </CollapsibleSection>
    </div>
  )
}
