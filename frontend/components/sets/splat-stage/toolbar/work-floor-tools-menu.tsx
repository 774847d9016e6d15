/*
 * Gathers the actions on the work floor in one menu: picking three points, detecting, flattening,
 * and moving it up or down. Each entry calls straight into `floor`, apart from the one that ends a
 * calibration, which uses the stage's shared `cancelTask`.
 */
import { ArrowDownToLine, ArrowUpToLine, Crosshair, Layers, Minus, ScanSearch, X } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from '../splat-stage'
import { StageToolButton } from './stage-tool-button'

/** How far a press raises or lowers the floor. */
const heightStep = 0.05

/** The ways to lay the floor on which models stand. */
export function WorkFloorToolsMenu() {
  const copy = useStudioCopy()
  const { floor, cancelTask } = useSplatStage()
  // The test is for undefined, not for length, so a calibration with no point picked yet counts as
  // running. It lights up the trigger and swaps the entry that starts picking for the one that
  // cancels it.
  const isCalibrating = floor.points !== undefined
  // Raise and lower share one function and differ by sign. They keep the menu open for repeated
  // presses: three presses on raise ask for 0.05 each, 0.15 together. The other entries don't ask
  // for this.
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger
        render={<StageToolButton title={copy('Work floor tools')} tooltipDisabled active={isCalibrating} />}
      >
        <Layers />
      </DropdownMenuTrigger>
      <DropdownMenuContent side="top" sideOffset={10} align="center" className="dark">
        <DropdownMenuLabel>{copy('Work floor')}</DropdownMenuLabel>
        {isCalibrating ? (
          <DropdownMenuItem onSelect={cancelTask}>
            <X />
            {copy('Cancel ground calibration')}
          </DropdownMenuItem>
        ) : (
          <DropdownMenuItem onSelect={floor.calibrate}>
            <Crosshair />
            {copy('Select 3 floor points')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem onSelect={floor.detect}>
          <ScanSearch />
          {copy('Detect ground from splat')}
        </DropdownMenuItem>
        <DropdownMenuItem onSelect={floor.flatten}>
          <Minus />
          {copy('Flatten ground plane')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem closeOnClick={false} onSelect={() => floor.raise(heightStep)}>
          <ArrowUpToLine />
          {copy('Raise ground')}
        </DropdownMenuItem>
        <DropdownMenuItem closeOnClick={false} onSelect={() => floor.raise(-heightStep)}>
          <ArrowDownToLine />
          {copy('Lower ground')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
