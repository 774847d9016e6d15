/*
 * Lets a person open a video from the computer, preview it and export a part of it. The host does
 * the work behind `window.tembrel`; this panel passes on the footage's id and the chosen times.
 * The open footage belongs to the parent, which gets it through `onOpen` and hands it back as a
 * prop. Work that encodes runs through `actions.encode`, and a failure travels up to the
 * ActionButton, which tells it.
 */
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { ActionButton, type Actions } from './action-button'
import type { Footage } from './host-bridge'
import { panel } from './panel'

const invitation = 'Open an MP4 or MOV to make a local preview or export a clip.'

export function LocalFootage({
  footage,
  onOpen,
  actions,
}: {
  /**
   * Null until a file is opened; then only the invitation and the open button are shown.
   */
  footage: Footage | null
  onOpen: (footage: Footage) => void
  actions: Actions
}) {
  async function open() {
    const opened = await window.tembrel.pick()
    // Whoever closes the dialog without a choice keeps the footage and the status as they were.
    if (!opened) return
    onOpen(opened)
    actions.tell('')
  }

  return (
    <main className={panel}>
      <div className="flex items-center justify-between gap-4">
        <h2 className="text-ui-18">Local footage</h2>
        <ActionButton actions={actions} action={open} variant={footage ? 'secondary' : 'primary'}>
          Open video
        </ActionButton>
      </div>
      <p className="text-ink-2">{footage ? describe(footage) : invitation}</p>
      {footage && <FootageTools key={footage.id} footage={footage} actions={actions} />}
    </main>
  )
}

/**
 * Keyed by the footage's id where it is used, so another file starts with fresh times and no
 * preview of the one before.
 */
function FootageTools({ footage: { id, duration }, actions }: { footage: Footage; actions: Actions }) {
  // Kept as typed, because a number would lose half-written input such as "1."; `exportClip`
  // converts it.
  const [start, setStart] = useState('0')
  // The range begins as the whole video.
  const [end, setEnd] = useState(String(duration))
  const [preview, setPreview] = useState<string>()

  const buildPreview = () =>
    actions.encode(async () => {
      const address = await window.tembrel.proxy(id)
      // The window knows the page's origin by another name than the host.
      setPreview(new URL(address).pathname)
      actions.tell('Preview ready.')
    })

  const exportClip = () =>
    actions.encode(async () => {
      // In seconds, like the duration. An emptied field counts as 0, since Number('') is 0.
      const range = { id, start: Number(start), end: Number(end) }
      // False means that no place was chosen, and then nothing is claimed to be saved.
      if (await window.tembrel.exportRange(range)) actions.tell('Export saved and verified.')
    })

  return (
    <>
      {preview && <video src={preview} controls autoPlay className="max-h-[60vh] rounded-surface bg-black" />}
      <div className="flex flex-wrap items-end gap-3">
        <TimeField label="In (s)" limit={duration} value={start} onChange={setStart} />
        <TimeField label="Out (s)" limit={duration} value={end} onChange={setEnd} />
        <ActionButton actions={actions} action={buildPreview} className="h-10">
          Build preview
        </ActionButton>
        <ActionButton actions={actions} action={exportClip} className="h-10">
          Export clip
        </ActionButton>
      </div>
    </>
  )
}

function TimeField({
  label,
  limit,
  value,
  onChange,
}: {
  label: string
  limit: number
  value: string
  onChange: (value: string) => void
}) {
  return (
    <Label className="flex w-24 flex-col gap-1.5">
      {label}
      <Input
        type="number"
        min={0}
        max={limit}
        step="any"
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </Label>
  )
}

/**
 * A duration of 12.5 reads "12.50 s".
 */
const describe = ({ name, width, height, duration }: Footage) =>
  `${name} · ${width} × ${height} · ${duration.toFixed(2)} s`
