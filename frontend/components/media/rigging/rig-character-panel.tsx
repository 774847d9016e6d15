import { PersonStanding, ScanLine } from 'lucide-react'
import { useRef } from 'react'
import { DetailsSection } from '@/frontend/components/media/details/details-section'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { allowsNewRig } from '@/frontend/lib/media/rig-status'
import { useRigJobs, useRigPrice, useStartRig } from '@/frontend/lib/media/use-rigging'
import { RigFailure } from './rig-failure'
import { RigPrice } from './rig-price'
import { RigRun } from './rig-run'
import { RiggedModel } from './rigged-model'

interface RigCharacterPanelProps {
  /** The asset of a GLB model. */
  mediaId: string
}

/** Has a model given a skeleton, and shows the rigged version. */
export function RigCharacterPanel({ mediaId }: RigCharacterPanelProps) {
  return <Rigging key={mediaId} mediaId={mediaId} />
}

function Rigging({ mediaId }: RigCharacterPanelProps) {
  const copy = useStudioCopy()
  const box = useRef<HTMLDivElement>(null)
  const { jobs, latest, followingError } = useRigJobs(mediaId)
  const check = useRigPrice(mediaId)
  const start = useStartRig(mediaId)
  const isBusy = check.isPending || start.isPending
  // A price belongs to the moment at which it was asked for: once a run has begun, it is used up.
  const price = allowsNewRig(latest) && check.data?.after === latest?.id ? check.data : undefined
  const startError = price && start.error
  return (
    <DetailsSection icon={PersonStanding} label={copy('Rig Character')}>
      <div ref={box} tabIndex={-1} className="flex flex-col items-start gap-3 outline-none">
        <p className="text-ui-12 text-ink-2">
          {copy('Create a reusable rigged version. Your original model stays available.')}
        </p>
        {latest && <RigRun job={latest} />}
        {latest?.status === 'complete' && latest.result_url && (
          <RiggedModel key={latest.result_url} url={latest.result_url} />
        )}
        {jobs.isError && !jobs.data && (
          <StudioButton onClick={() => void jobs.refetch()}>{copy('Try again')}</StudioButton>
        )}
        {jobs.data && allowsNewRig(latest) && (
          <StudioButton
            disabled={isBusy}
            onClick={() => {
              start.reset()
              check.mutate()
            }}
          >
            <ScanLine aria-hidden />
            {copy(latest ? 'Rig again' : 'Check compatibility & price')}
          </StudioButton>
        )}
        {price && (
          <RigPrice
            price={price.quote}
            isBusy={isBusy}
            // The button goes with the price. Whoever pressed it by key goes on from here.
            onConfirm={() => start.mutate(price, { onSuccess: () => box.current?.focus() })}
          />
        )}
        <RigFailure error={check.error} otherwise={text('Compatibility check failed')} />
        {startError && <RigFailure error={startError} otherwise={text('Rigging could not start')} />}
        {/* Whoever is offline is told so once. */}
        {!startError && <RigFailure error={followingError ?? jobs.error} />}
      </div>
    </DetailsSection>
  )
}
