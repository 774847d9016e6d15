/*
 * Shows the form controls next to each other so that their looks and states can be compared:
 * inputs, selects, checkboxes, segmented controls, chips and tabs. Form holds one set of labelled
 * fields and Fields renders it twice, plain and inside the compact class, so an addition to Form
 * shows up in both. The fields in Form are uncontrolled and keep their own values, while the
 * segments, chips and tab names live in the state of Fields. GenreSelect is exported and needs
 * nothing from the rest, so it can also be placed alone.
 */
import { Grid2x2, List, Rows3 } from 'lucide-react'
import { useState, type ReactNode } from 'react'
import { checkboxTheme } from '@/frontend/components/ui/checkbox-theme'
import { ChipButton } from '@/frontend/components/ui/chip'
import { studioCompactFieldsClass } from '@/frontend/components/ui/compact-fields'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { SegmentedControl, StudioSegmentedControl } from '@/frontend/components/ui/segmented-control'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectSeparator,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { Textarea } from '@/frontend/components/ui/textarea'
import { toggled } from '@/frontend/lib/values/toggled'
import { Section } from './section'

/**
 * The names double as React keys and select values, so each must be unique and none may be
 * "other", which GenreSelect adds by itself. The first four bring a hyphen, a very long word and
 * Japanese script; the generated ones run from Genre 1 to Genre 30, which makes 34 entries.
 */
const genres = [
  'Fantasy',
  'Science-Fiction',
  'Vergangenheitsbewältigungsdrama mit Überlänge',
  '時代劇',
  ...Array.from({ length: 30 }, (_, index) => `Genre ${index + 1}`),
]

/**
 * A given initial has to equal one of the item values exactly; left out, there is no value and the
 * placeholder applies. The item at index 1, Science-Fiction, is disabled by its place, so
 * reordering genres would disable another one.
 */
export function GenreSelect({ initial }: { initial?: string }) {
  return (
    <Select defaultValue={initial}>
      <SelectTrigger aria-label="Genre">
        <SelectValue placeholder="Choose a genre" />
      </SelectTrigger>
      <SelectContent>
        {genres.map((genre, index) => (
          <SelectItem key={genre} value={genre} disabled={index === 1}>
            {genre}
          </SelectItem>
        ))}
        <SelectSeparator />
        <SelectItem value="other">Other</SelectItem>
      </SelectContent>
    </Select>
  )
}

/**
 * The id goes to the label only. It must repeat the id on the control handed in as children,
 * because Field doesn't pass it on.
 */
function Field({ label, id, children }: { label: string; id?: string; children: ReactNode }) {
  return (
    <div className="flex w-64 flex-col gap-2">
      <Label htmlFor={id}>{label}</Label>
      {children}
    </div>
  )
}

/**
 * Returns a fragment, so the parent decides how the fields are spaced and wrapped; Field itself
 * fixes just their width.
 */
function Form() {
  return (
    <>
      <Field label="Name" id="name">
        <Input id="name" defaultValue="Halcyon Drift" />
      </Field>
      <Field label="Placeholder">
        <Input placeholder="Name your universe" />
      </Field>
      <Field label="Disabled">
        <Input disabled defaultValue="Locked" />
      </Field>
      <Field label="File">
        <Input type="file" />
      </Field>
      <Field label="Genre">
        <GenreSelect initial="Vergangenheitsbewältigungsdrama mit Überlänge" />
      </Field>
      <Field label="Genre, empty">
        <GenreSelect />
      </Field>
      <Field label="Description">
        <Textarea defaultValue="A freight crew maps the silence between two dying stars." />
      </Field>
    </>
  )
}

export function Fields() {
  // Both segmented controls show what is held here, so a start value must match the value of an
  // option. The rows option has a title in place of a label, and short in the format control is
  // disabled.
  const [view, setView] = useState('grid')
  const [format, setFormat] = useState('feature')
  // Holds the labels of the selected chips, so several can be on at once.
  const [chips, setChips] = useState(['Wide'])
  // The button in a panel replaces the first name and keeps the rest through slice(1): Overview
  // becomes A much longer overview, and a second click gives the same names again. Names are keys
  // and values of trigger and panel alike, so they must be unique and differ from off, the value
  // of the disabled trigger.
  const [tabs, setTabs] = useState(['Overview', 'Lore', 'Beziehungsgeflecht', 'メディア'])
  return (
    <>
      <Section title="Fields">
        <Form />
      </Section>
      <Section title="Compact">
        <div className={studioCompactFieldsClass}>
          <div className="flex flex-wrap gap-4">
            <Form />
          </div>
        </div>
      </Section>
      <Section title="Checkboxes">
        {[false, true].map((disabled) => (
          <label key={String(disabled)} className={checkboxTheme.container()}>
            <input type="checkbox" defaultChecked disabled={disabled} className={checkboxTheme.input()} />
            <span className={checkboxTheme.label()}>Include the soundtrack</span>
          </label>
        ))}
      </Section>
      <Section title="Segments and chips">
        <SegmentedControl
          label="View"
          value={view}
          onChange={setView}
          options={[
            { value: 'grid', label: 'Grid', icon: <Grid2x2 aria-hidden /> },
            { value: 'list', label: 'List', icon: <List aria-hidden /> },
            { value: 'rows', icon: <Rows3 aria-hidden />, title: 'Rows' },
          ]}
        />
        <div className="w-96">
          <StudioSegmentedControl
            aria-label="Format"
            value={format}
            onChange={setFormat}
            options={[
              { value: 'feature', label: 'Feature' },
              { value: 'series', label: 'Fernsehserie in Fortsetzungen' },
              { value: 'short', label: 'Short', disabled: true },
            ]}
          />
        </div>
        {['Wide', 'Close-up', 'Dutch'].map((chip) => (
          <ChipButton
            key={chip}
            label={chip}
            selected={chips.includes(chip)}
            onClick={() => setChips(toggled(chips, chip))}
          />
        ))}
      </Section>
      <Section title="Tabs">
        <Tabs defaultValue="Overview" className="flex flex-col gap-3">
          <TabsList>
            {tabs.map((tab) => (
              <TabsTrigger key={tab} value={tab}>
                {tab}
              </TabsTrigger>
            ))}
            <TabsTrigger value="off" disabled>
              Disabled
            </TabsTrigger>
          </TabsList>
          {tabs.map((tab) => (
            <TabsContent key={tab} value={tab}>
              <button type="button" onClick={() => setTabs(['A much longer overview', ...tabs.slice(1)])}>
                {tab} panel
              </button>
            </TabsContent>
          ))}
        </Tabs>
      </Section>
    </>
  )
}
