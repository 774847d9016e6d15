import { keysWithin } from '@/frontend/components/shortcuts/keys-within'
import type { SplatStage } from './splat-stage'

/** Answers the keys that are pressed within the stage. */
export function useStageKeys({ props, mode, isLed, staging }: SplatStage) {
  const isWorking = (props.active ?? true) && mode === 'direct' && !isLed
  return keysWithin(isWorking ? { 'mod+z': staging.undo, 'mod+shift+z': staging.redo } : {})
}
