/*
 * Shows composition, light quality and contrast as groups of chips and sends a choice off as an
 * action at once. What is pressed is read from the shot's stored intents and not from local state,
 * so a chip changes its look when the shot does. An action carries the whole intent, with the old
 * values spread in first and the new one over them.
 */
import { ChipButton } from '@/frontend/components/ui/chip'
import { intentOf } from '@/frontend/lib/films/shots/direction-patches'
import { directionWord } from '@/frontend/lib/films/shots/direction-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { OnShotAction } from './inspector-props'

/** Composition and light, each a word to choose. */
export function LookChips({ shot, busy, onAction }: { shot: Shot; busy: boolean; onAction: OnShotAction }) {
  const copy = useStudioCopy()
  const composition = intentOf(shot, 'composition')
  const light = intentOf(shot, 'lighting')
  // The order of the spreads matters: change comes last, so it wins. With a soft quality and low
  // contrast stored, choosing high sends soft and high. Without the first spread, setting the
  // contrast would send an intent that lacks the quality.
  const setLight = (change: object, label: string, explanation: string) =>
    void onAction('shot.set_lighting_intent', { intent: { ...light, v: 1, ...change } }, label, explanation)
  // Composition covers two fields in one group. 'deep' goes to depth_layering and the other keys
  // go to balance, so 'balanced' and 'deep' can be pressed together, while 'radial' replaces
  // 'balanced'.
  const groups = [
    {
      label: copy('Composition'),
      keys: ['balanced', 'asymmetric', 'radial', 'deep'],
      pressed: [composition.balance?.key, composition.depth_layering?.key],
      choose: (key: string) =>
        void onAction(
          'shot.set_composition_intent',
          { intent: { ...composition, v: 1, [key === 'deep' ? 'depth_layering' : 'balance']: { key } } },
          text('Set composition'),
          text('Set visual balance and depth.'),
        ),
    },
    {
      label: copy('Light quality'),
      keys: ['soft', 'hard', 'mixed', 'none'],
      pressed: [light.key_quality?.key],
      choose: (key: string) =>
        setLight({ key_quality: { key } }, text('Set lighting'), text('Set the quality of the light.')),
    },
    {
      label: copy('Contrast'),
      keys: ['low', 'medium', 'high', 'silhouette'],
      pressed: [light.contrast?.key],
      choose: (key: string) =>
        setLight({ contrast: { key } }, text('Set contrast'), text('Set the contrast of the light.')),
    },
  ]
  // The cast widens the key types so that includes accepts a plain string. An unset field is
  // undefined in pressed and matches no chip. Choosing a pressed chip sends the same value again;
  // it does not clear it.
  return groups.map(({ label, keys, pressed, choose }) => (
    <div key={label} role="group" aria-label={label} className="flex flex-col gap-2">
      <p className="text-ui-13 font-semibold">{label}</p>
      <div className="flex flex-wrap gap-1.5">
        {keys.map((key) => (
          <ChipButton
            key={key}
            label={copy(directionWord(key))}
            disabled={busy}
            selected={(pressed as (string | undefined)[]).includes(key)}
            onClick={() => choose(key)}
          />
        ))}
      </div>
    </div>
  ))
}
