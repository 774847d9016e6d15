/*
 * Lets the user choose where a Cut is rendered and at what quality, beside a summary of format,
 * resolution and frame rate. Location and quality live in the exporter's store: a choice goes out
 * through setLocation or setQuality and comes back through useStore. The resolution is read from
 * the editor store, while the frame rate comes from the project prop. When the host can't render,
 * or an export is running, the location buttons give way to a plain heading.
 */
import { Cloud, MonitorDown } from 'lucide-react'
import { useId } from 'react'
import { useStore } from 'zustand'
import { ChipButton } from '@/frontend/components/ui/chip'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import type { CutProject } from '@/frontend/lib/films/cut-editor/cut-editor-state'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { ExportQuality, RenderLocation } from '@/frontend/lib/films/cut-exports/cut-export'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { RenderCapabilities } from '@/frontend/lib/session/desktop-bridges'

/**
 * Keep the Mac first and the cloud second, because LocationHeading picks its entry by position.
 * With "as const satisfies" the shape is checked, yet each Icon keeps its exact type and can be
 * drawn as a component.
 */
const locations = [
  { value: 'mac', label: text('On this Mac · free'), Icon: MonitorDown },
  { value: 'cloud', label: text('Export online'), Icon: Cloud },
] as const satisfies { value: RenderLocation; label: string; Icon: unknown }[]

const qualities: readonly { value: ExportQuality; label: string }[] = [
  { value: 'draft', label: text('Draft') },
  { value: 'standard', label: text('Standard') },
  { value: 'high', label: text('High quality') },
]

interface ExportSettingsProps {
  exporter: CutExporter
  project: CutProject
  /**
   * Its available flag decides whether there is a choice of location at all; its reason is shown
   * only when that flag is false.
   */
  host: RenderCapabilities
}

/** Where the film is made, and how. */
export function ExportSettings({ exporter, project, host }: ExportSettingsProps) {
  const copy = useStudioCopy()
  // Without a selector this follows the whole exporter state, so each change in it redraws the
  // settings.
  const { location, quality, isExporting } = useStore(exporter)
  const { width, height } = useCutEditorStore((editor) => editor.projectFormat)
  // On the Mac the select shows "high" and is locked, but the stored quality isn't written here.
  // With "draft" stored, the select reads High quality for the Mac and Draft for the cloud.
  const isMac = location === 'mac'
  const id = useId()
  return (
    <>
      {host.available && !isExporting ? (
        <div role="group" aria-label={copy('Render location')} className="flex flex-wrap gap-1.5">
          {locations.map(({ value, label, Icon }) => (
            <ChipButton
              key={value}
              selected={value === location}
              label={
                <>
                  <Icon aria-hidden />
                  {copy(label)}
                </>
              }
              onClick={() => value !== location && exporter.setLocation(value)}
            />
          ))}
        </div>
      ) : (
        <LocationHeading location={location} />
      )}
      {!host.available && host.reason && <p className="text-ui-12 text-ink-2">{copy(host.reason)}</p>}
      <dl className="grid grid-cols-[auto_1fr] gap-x-4 gap-y-1.5 text-ui-13 [&_dd]:text-right [&_dt]:text-ink-2">
        <dt>{copy('Format')}</dt>
        <dd>MP4 · H.264</dd>
        <dt>{copy('Resolution')}</dt>
        <dd>
          {width} × {height}
        </dd>
        <dt>{copy('Frame rate')}</dt>
        <dd>{project.timeline.fps || 30} fps</dd>
      </dl>
      <div className="flex items-center justify-between gap-4 text-ui-13">
        <label id={id} htmlFor="cut-quality" className="text-ink-2">
          {copy('Quality')}
        </label>
        <PlainSelect
          id="cut-quality"
          aria-labelledby={id}
          className="h-8 w-32"
          value={isMac ? 'high' : quality}
          options={qualities.map(({ value, label }) => ({ value, label: copy(label) }))}
          disabled={isMac || isExporting}
          onChange={exporter.setQuality}
        />
      </div>
      {isMac && (
        <p className="text-ui-12 text-ink-2">
          {copy(
            'Uses your Mac at high quality and saves an MP4 locally. No export minutes or credits. Keep Tembrel open until it finishes.',
          )}
        </p>
      )}
    </>
  )
}

/**
 * Stands in for the buttons when the location can't be changed. A location other than "mac" takes
 * the second entry of locations.
 */
function LocationHeading({ location }: { location: RenderLocation }) {
  const copy = useStudioCopy()
  const { label, Icon } = locations[location === 'mac' ? 0 : 1]
  return (
    <h3 className="flex items-center gap-2 text-ui-13">
      <Icon aria-hidden className="size-4 text-ink-2" />
      {copy(label)}
    </h3>
  )
}
