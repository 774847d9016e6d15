/*
 * Lays out the buttons, action clusters, brand marks and spinners of the interface side by side,
 * so that their variants can be compared by eye. Lists of variants are mapped to elements, and
 * `Section` sets a title over each group. `Buttons` and `Brand` are separate components that share
 * the list of sizes. Nothing here reaches a server; the one thing that changes is whether the
 * toggles are pressed.
 */
import { ArrowUp, Check, Pencil, Plus, Settings, Sparkles, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { aiConicGradient } from '@/frontend/components/ui/ai-gradient'
import { BrandLockup } from '@/frontend/components/ui/brand-lockup'
import { Button } from '@/frontend/components/ui/button'
import { LogoMark } from '@/frontend/components/ui/logo-mark'
import { LabeledSpinner, Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Section } from './section'

/**
 * Used twice: once for every size and once for the disabled state. A look added here therefore
 * appears in four sections. `as const` keeps the exact words as types, which a plain list of
 * strings would lose.
 */
const looks = ['primary', 'secondary', 'ghost', 'glass', 'danger'] as const
/**
 * Shared by `StudioButton` and `BrandLockup`, so a size added here must exist in both.
 */
const sizes = ['sm', 'md', 'lg'] as const
/**
 * `Button` has its own set of variants, which overlaps with `looks` just in "ghost". The two lists
 * cannot stand in for each other.
 */
const buttonLooks = ['default', 'destructive', 'outline', 'ghost', 'link'] as const

/**
 * Every size gets eight buttons: the five looks, one with icon and text, and two with an icon
 * alone. Those two need an `aria-label`, because their icons are hidden from screen readers and
 * the button would have no name. The German and Japanese labels show how a very long word and a
 * text without spaces fit. In the clusters, `tone` goes to the cluster and again to each of its
 * buttons; every tone but "default" is shown on a gradient instead of the plain page.
 */
export function Buttons() {
  // Both toggles share this state, so pressing one switches the other too and the two looks can be
  // compared in the same state. It starts as true to show the pressed look at once.
  const [pressed, setPressed] = useState(true)
  return (
    <>
      {sizes.map((size) => (
        <Section key={size} title={`StudioButton ${size}`}>
          {looks.map((variant) => (
            <StudioButton key={variant} variant={variant} size={size}>
              {variant}
            </StudioButton>
          ))}
          <StudioButton variant="primary" size={size}>
            <Plus aria-hidden /> New universe
          </StudioButton>
          <StudioButton size={size} iconOnly aria-label="Settings">
            <Settings aria-hidden />
          </StudioButton>
          <StudioButton variant="ghost" size={size} iconOnly aria-label="Edit">
            <Pencil aria-hidden />
          </StudioButton>
        </Section>
      ))}
      <Section title="Disabled, pressed, busy, long">
        {looks.map((variant) => (
          <StudioButton key={variant} variant={variant} disabled>
            {variant}
          </StudioButton>
        ))}
        <StudioButton pressed={pressed} onClick={() => setPressed(!pressed)}>
          Toggle
        </StudioButton>
        <StudioButton variant="ghost" pressed={pressed} onClick={() => setPressed(!pressed)}>
          Toggle
        </StudioButton>
        <StudioButton variant="primary" disabled>
          <Spinner size="sm" /> Saving…
        </StudioButton>
        <StudioButton>Veröffentlichungseinstellungen zurücksetzen</StudioButton>
        <StudioButton>物語の世界を作成する</StudioButton>
      </Section>
      <Section title="Button">
        {buttonLooks.map((variant) => (
          <Button key={variant} variant={variant} type="button">
            {variant}
          </Button>
        ))}
        <Button type="button" size="sm">
          Small
        </Button>
        <Button type="button" size="lg">
          Large
        </Button>
        <Button type="button" size="icon" variant="outline" aria-label="Add">
          <Plus aria-hidden />
        </Button>
        <Button type="button" disabled>
          Disabled
        </Button>
      </Section>
      <Section title="Action clusters">
        {(['default', 'onMedia', 'mediaGlass', 'reference'] as const).map((tone) => (
          <div
            key={tone}
            className="grid h-20 w-44 place-items-center rounded-surface"
            style={{ background: tone === 'default' ? undefined : aiConicGradient }}
          >
            <ActionCluster tone={tone}>
              <ActionClusterButton tone={tone} title="Edit">
                <Pencil aria-hidden />
              </ActionClusterButton>
              <ActionClusterButton tone={tone} title="Approve" active>
                <Check aria-hidden />
              </ActionClusterButton>
              <ActionClusterButton tone={tone} title="Generate with AI">
                <Sparkles aria-hidden />
              </ActionClusterButton>
              <ActionClusterButton tone={tone} title="Delete" disabled>
                <Trash2 aria-hidden />
              </ActionClusterButton>
            </ActionCluster>
          </div>
        ))}
      </Section>
    </>
  )
}

/**
 * The small lockup alone gets an icon for hovering; for the other sizes the condition passes
 * `false`. The surrounding button carries the `group` class, which lets parts inside it react when
 * the pointer is anywhere on the button. Spinners come in five sizes, two more than the shared
 * list, so they have a list of their own. One default spinner stands inside coloured text, to be
 * compared with those outside it.
 */
export function Brand() {
  return (
    <>
      <Section title="Brand">
        {sizes.map((size) => (
          <button key={size} type="button" className="group rounded-control p-2">
            <BrandLockup size={size} tagline="Story worlds" hoverIcon={size === 'sm' && <ArrowUp />} />
          </button>
        ))}
        <LogoMark size={96} />
        <LogoMark size={20} />
      </Section>
      <Section title="Spinners">
        {(['xs', 'sm', 'md', 'lg', 'xl'] as const).map((size) => (
          <Spinner key={size} size={size} />
        ))}
        <Spinner variant="gray" />
        <span className="text-ravo">
          <Spinner />
        </span>
        <LabeledSpinner text="Loading universe…" size="sm" variant="gray" />
      </Section>
    </>
  )
}
