/*
 * Loads the asset of a Take and shows how it was generated. Assets can carry a full canonical
 * record or a shorter generation entry; the full one wins, and the short one is shown only in its
 * absence. The query goes to `ReadList` together with the waiting and empty texts, while the two
 * components below lay out the record itself. Known keys are worded by the helpers in
 * `take-evidence-words`.
 */
import { CollapsibleSection } from '@/frontend/components/ui/collapsible-section'
import { ReadList } from '@/frontend/components/ui/read-list'
import { constraintLabel } from '@/frontend/lib/films/shots/constraint-labels'
import { humanizedKey } from '@/frontend/lib/films/shots/key-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import type { CanonicalGeneration, MediaAssetGeneration } from '@/frontend/lib/media/media-asset'
import { useMediaAsset } from '@/frontend/lib/media/use-media-asset'
import { FactList } from './fact-list'
import { completenessText, deliveryStatusText, purposeText } from './take-evidence-words'

/** How a Take was made, as far as that was recorded. */
export function TakeEvidence({ mediaAssetId }: { mediaAssetId: string }) {
  const copy = useStudioCopy()
  const asset = useMediaAsset(mediaAssetId)
  // Before the data arrives both are undefined, which makes `isEmpty` true as well, so that flag
  // alone doesn't mean that a record is lacking. The query is passed beside it.
  const { canonical_generation: recorded, generation } = asset.data ?? {}
  return (
    <ReadList
      query={asset}
      room="lines"
      waiting={copy('Loading the record…')}
      isEmpty={!recorded && !generation}
      empty={copy('This Take has no generation record.')}
    >
      {recorded ? (
        <RecordedGeneration generation={recorded} />
      ) : (
        generation && <EarlierGeneration generation={generation} />
      )}
    </ReadList>
  )
}

function RecordedGeneration({ generation }: { generation: CanonicalGeneration }) {
  const copy = useStudioCopy()
  // What isn't picked out here stays in `details`, which supplies the completeness for the
  // “Direction” row and the identifiers, hashes and cost for the technical section.
  const { purpose, output_role, media_kind, deliveries, semantics, ...details } = generation
  // One row is added for each delivery except `prompt`, labelled by its constraint. The cost is
  // formatted in the reader's language with at least four decimals, so that small sums stay
  // visible: 0.05 reads as 0.0500 in English.
  return (
    <div className="flex flex-col gap-2">
      <FactList
        facts={[
          [copy('Made for'), copy(purposeText(purpose))],
          [copy('Output'), `${humanizedKey(output_role)} · ${media_kind}`],
          [copy('Direction'), completenessText(details, copy)],
          ...deliveries
            .filter(({ constraint_key }) => constraint_key !== 'prompt')
            .map(
              (delivery) =>
                [copy(constraintLabel(delivery.constraint_key)), deliveryStatusText(delivery, copy)] as const,
            ),
        ]}
      />
      {semantics && (
        <CollapsibleSection title={copy('Recorded direction')}>
          <Raw>{JSON.stringify(semantics, null, 2)}</Raw>
        </CollapsibleSection>
      )}
      <CollapsibleSection title={copy('Technical details')}>
        <Raw>
          {[
            `${details.provider} · ${details.model} · ${copy('compiler')} ${details.compiler_version}`,
            `${copy('Result')} ${details.result_id}`,
            `${copy('Request')} ${details.request_hash}`,
            `${copy('Dependencies')} ${details.dependency_set_hash}`,
            `${copy('Delivery')} ${details.delivery_report_hash}`,
            `${details.actual_cost.toLocaleString(copy.language, { minimumFractionDigits: 4 })} ${details.currency}`,
          ].join('\n')}
        </Raw>
      </CollapsibleSection>
    </div>
  )
}

/**
 * Takes one string, as the lines are joined by the caller. Line breaks are kept, and long hashes
 * may break anywhere so that they don't widen the panel.
 */
const Raw = ({ children }: { children: string }) => (
  <pre className="max-h-64 overflow-auto font-mono text-ui-11 whitespace-pre-wrap wrap-anywhere text-ink-2">
    {children}
  </pre>
)

function EarlierGeneration({ generation }: { generation: MediaAssetGeneration }) {
  const copy = useStudioCopy()
  // This shape has no deliveries or hashes to show. The prompt is cut to four lines, and left out
  // when empty.
  const { operation, model, prompt } = generation
  return (
    <div className="flex flex-col gap-1 text-ui-12">
      <p className="text-ink-2">{copy('Earlier generation record')}</p>
      <p>{[humanizedKey(operation), publicModelName(model)].join(' · ')}</p>
      {prompt && <p className="line-clamp-4 text-ink-2">{prompt}</p>}
    </div>
  )
}
