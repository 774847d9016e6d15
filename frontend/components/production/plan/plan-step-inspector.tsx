/*
 * Shows one step of a plan in a panel that floats over the canvas. Whether onChange is given
 * decides between two views of the same parameters: controls that set them, or plain lines that
 * state them. The catalogue entry says which parameters a step has, and both views leave out the
 * others. No change is kept here: each control reports a partial change upwards, and the new value
 * returns through the step.
 */
import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/frontend/components/ui/button'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { FloatingPanel, floatingPanelBodyClass } from '@/frontend/components/ui/floating-panel'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { roleLabel } from '@/frontend/lib/production/production-labels'
import type { PlanNode } from '@/frontend/lib/production/production-plan'
import type { ProductionKind } from '@/frontend/lib/production/production-run'
import { productionStageLabel } from '@/frontend/lib/production/production-stages'
import type { ProductionStepKind } from '@/frontend/lib/production/step-catalog'
import {
  expansionLabel,
  expansionOptionsFor,
  GATE_OPTIONS,
  gateLabel,
} from '@/frontend/lib/production/step-choices'
import { cn } from '@/frontend/lib/styling/cn'
import { CheckboxField } from '../choice-fields'

/**
 * Holds only the fields that were changed. A field that is present with the value undefined means
 * that the choice was taken back, so whoever applies the changes must not skip it.
 */
type StepChanges = Partial<Pick<PlanNode, 'expansion' | 'gate_key' | 'optional'>>

interface PlanStepInspectorProps {
  step: PlanNode
  entry: ProductionStepKind
  format: ProductionKind
  /** Without it, the step can only be looked at. */
  onChange?: (changes: StepChanges) => void
  /**
   * Required even for a step that can only be looked at, but the button that calls it appears only
   * together with onChange.
   */
  onRemove: () => void
  /** What there is to judge of a step that is carried out. */
  children?: ReactNode
}

/** Tells of a step, and lets it be set. */
export function PlanStepInspector({
  step,
  entry,
  format,
  onChange,
  onRemove,
  children,
}: PlanStepInspectorProps) {
  const copy = useStudioCopy()
  // A step without parameters gets the same sentence in both views, so onChange matters only once
  // there is something to set. The children follow in any case.
  return (
    <FloatingPanel
      name={entry.label}
      // The menu of the canvas adds steps to it.
      onContextMenu={(event) => event.stopPropagation()}
      className="absolute inset-x-3 bottom-3 z-10 max-h-[60%] sm:left-auto sm:max-h-[calc(100%-1.5rem)] sm:w-70"
    >
      <div className={cn(floatingPanelBodyClass, 'gap-3 p-3')}>
        <header className="flex items-start gap-2">
          <div className="min-w-0 flex-1">
            <h3 className="text-ui-13">{entry.label}</h3>
            <p className="text-ui-12 text-ink-2">{entry.description}</p>
          </div>
          {onChange && (
            <Button
              variant="ghost"
              size="icon"
              aria-label={copy('Remove {0}', entry.label)}
              onClick={onRemove}
              className="-mt-1 -mr-1 size-8 text-ink-2"
            >
              <Trash2 aria-hidden />
            </Button>
          )}
        </header>
        <dl className="grid grid-cols-2 gap-2 text-ui-12">
          <Fact name={copy('Owner')}>{roleLabel(step.role, copy)}</Fact>
          <Fact name={copy('Stage of the work')}>{productionStageLabel(step.stage, 'movie', copy)}</Fact>
        </dl>
        {entry.parameters.length === 0 ? (
          <p className="text-ui-12 text-ink-2">{copy('No extra parameters for this step.')}</p>
        ) : onChange ? (
          <Settings step={step} entry={entry} format={format} onChange={onChange} />
        ) : (
          <SetValues step={step} entry={entry} format={format} />
        )}
        {children}
      </div>
    </FloatingPanel>
  )
}

const Fact = ({ name, children }: { name: string; children: ReactNode }) => (
  <div>
    <dt className="text-ink-2">{name}</dt>
    <dd className="font-medium first-letter:uppercase">{children}</dd>
  </div>
)

/**
 * What both views of the parameters need; only the one that sets them takes onChange as well.
 */
type StepSettings = Pick<PlanStepInspectorProps, 'step' | 'entry' | 'format'>

function Settings({
  step,
  entry,
  format,
  onChange,
}: StepSettings & { onChange: (changes: StepChanges) => void }) {
  const copy = useStudioCopy()
  // Typed by the entry's own parameters, so a misspelt name doesn't compile.
  const has = (name: (typeof entry.parameters)[number]) => entry.parameters.includes(name)
  // Each control sends a change with its single field, so the others aren't overwritten with
  // values from an earlier rendering. Unticking the checkbox sends undefined instead of false, so
  // a step that isn't optional has no value there. The step's key is part of the labels and of the
  // checkbox's id, which tells the controls of different steps apart.
  return (
    <div className="space-y-2.5">
      {has('expansion') && (
        <Choice
          name={copy('Run for')}
          label={copy('{0} expansion', step.key)}
          value={step.expansion}
          options={expansionOptionsFor(format, step.expansion)}
          labelOf={expansionLabel}
          onChange={(expansion) => onChange({ expansion })}
        />
      )}
      {has('gate') && (
        <Choice
          name={copy('Approval gate')}
          label={copy('{0} gate', step.key)}
          value={step.gate_key}
          options={GATE_OPTIONS}
          labelOf={gateLabel}
          onChange={(gate_key) => onChange({ gate_key })}
        />
      )}
      {has('optional') && (
        <CheckboxField
          id={`plan-inspector-${step.key}-optional`}
          label={copy('Optional step')}
          checked={step.optional ?? false}
          onChange={(isOptional) => onChange({ optional: isOptional || undefined })}
        />
      )}
    </div>
  )
}

/**
 * A missing value is a choice in its own right here, so both the current value and those of the
 * options may be undefined.
 */
interface ChoiceProps {
  name: string
  label: string
  value?: string
  options: readonly { value?: string; label: string }[]
  labelOf: (value?: string) => string
  onChange: (value?: string) => void
}

/** What another client has chosen is one of the choices, too. */
function Choice({ name, label, value, options, labelOf, onChange }: ChoiceProps) {
  const known = options.some((option) => option.value === value)
  // A value that isn't among the options is added at the end, with a label made for it; without
  // this, the select would have no entry for what is set. With options a and b and the value c,
  // the list becomes a, b, c. The same happens to undefined where no option stands for it. The
  // options passed in aren't altered.
  const offered = known ? options : [...options, { value, label: labelOf(value) }]
  // The select works with strings, so undefined goes in as '' and '' comes back as undefined. An
  // option whose value is really '' could therefore not be told from no choice.
  return (
    <div className="space-y-1">
      <p className="text-ui-12 font-medium">{name}</p>
      <CompactSelect
        label={label}
        value={value ?? ''}
        options={offered.map((option) => ({ value: option.value ?? '', label: option.label }))}
        onChange={(chosen) => onChange(chosen || undefined)}
      />
    </div>
  )
}

/**
 * Names the same three parameters as the controls do, in the same order. An optional parameter
 * that isn't set still gets a line, 'Required', since its absence has a meaning.
 */
function SetValues({ step, entry: { parameters }, format }: StepSettings) {
  const copy = useStudioCopy()
  return (
    <ul className="text-ui-12 text-ink-2">
      {parameters.includes('expansion') && (
        <li>
          {copy('Run for ·')} {expansionLabel(step.expansion, format)}
        </li>
      )}
      {parameters.includes('gate') && (
        <li>
          {copy('Gate ·')} {gateLabel(step.gate_key)}
        </li>
      )}
      {parameters.includes('optional') && <li>{step.optional ? copy('Optional') : copy('Required')}</li>}
    </ul>
  )
}
