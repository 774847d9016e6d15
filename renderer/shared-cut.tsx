/*
 * Reads the Cut that is open in the web Studio and has the host export it. The host announces
 * whether a Cut is open, but its contents come only when the person presses the button. Once read,
 * the tools below offer its videos, and one of them can be replaced by the local footage that the
 * parent passes in.
 */
import { useEffect, useState } from 'react'
import { fieldClass } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { ActionButton, type Actions } from './action-button'
import type { Footage, ReadCut } from './host-bridge'
import { panel } from './panel'

const invitation = 'Open a Cut in Studio to read its saved version here.'

/** The saved Cut that is open in the web Studio. */
export function SharedCut({ footage, actions }: { footage: Footage | null; actions: Actions }) {
  const [cut, setCut] = useState<ReadCut | null>(null)
  const [line, setLine] = useState(invitation)

  // The effect returns what `onCutAvailable` gives back, so the subscription ends with the
  // component.
  useEffect(
    () =>
      window.tembrel.onCutAvailable((isAvailable) => {
        // With each announcement the Cut read before may be outdated, so it goes, and its export
        // tools with it, until the person reads again.
        setCut(null)
        setLine(isAvailable ? 'A Cut is open in Studio.' : invitation)
      }),
    [],
  )

  async function read() {
    const found = await window.tembrel.readCut()
    // Null clears an earlier Cut too, so nothing can be exported that is no longer found.
    setCut(found)
    setLine(
      found
        ? `${found.name} · version ${found.version ?? 'unavailable'}`
        : 'Open a Cut in the Studio window first.',
    )
  }

  return (
    <aside className={panel}>
      <h2 className="text-ui-18">Shared Cut</h2>
      <p className="text-ink-2">{line}</p>
      <ActionButton actions={actions} action={read} className="self-start">
        Read saved Cut
      </ActionButton>
      {cut && <CutTools cut={cut} footage={footage} actions={actions} />}
    </aside>
  )
}

function CutTools({ cut, footage, actions }: { cut: ReadCut; footage: Footage | null; actions: Actions }) {
  // The id of the video to replace; empty means that all come from the Studio's sources.
  const [mediaId, setMediaId] = useState('')

  async function exportCut() {
    // Thrown before `encode` begins, and shown in the status line by the ActionButton.
    if (mediaId && !footage) throw new Error('Open the matching local file first.')
    // The version that was read goes along with the request, and is undefined where the panel says
    // "unavailable".
    const { version } = cut
    await actions.encode(async () => {
      const isSaved = await window.tembrel.renderCut({ version, mediaId, originalId: footage?.id })
      if (isSaved) actions.tell('Saved Cut exported and verified.')
    })
  }

  return (
    <>
      <p className="text-pretty text-ink-2">
        To use camera footage for a Cut source, open the original and choose its matching video below.
      </p>
      <Label className="flex w-full flex-col gap-1.5">
        Use local original for
        <select className={fieldClass} value={mediaId} onChange={(event) => setMediaId(event.target.value)}>
          <option value="">Use Studio sources</option>
          {cut.videos.map(({ id, name }) => (
            <option key={id} value={id}>
              {name}
            </option>
          ))}
        </select>
      </Label>
      <ActionButton actions={actions} action={exportCut} variant="primary" className="self-start">
        Export saved Cut
      </ActionButton>
    </>
  )
}
