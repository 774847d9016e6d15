import type { ShownShot } from './planned-shot'

const aboutShot =
  /^Selected proposed [^(]*\(proposal_shot_id ([^)\s]+)\)[\s\S]*?Refine that Shot when the request says “this Shot”\. Creator request: ([\s\S]*)$/

const pointing =
  /(?:\b(?:this|the selected|diese[rmn]?|ce|este|esta|questa) (?:shot|one|einstellung|plano?|toma|inquadratura)\b|このショット)|\b(?:this|it)\b/i

/** What is asked of a plan, with its number in place of "this Shot". The page tells which one that is. */
export function readRequest(instruction: string, shots: readonly ShownShot[]): string {
  const [, selected, request] = aboutShot.exec(instruction) ?? []
  if (request === undefined) return instruction
  const number = shots.findIndex(({ proposal_shot_id: id }) => id === selected) + 1
  return number > 0 ? request.replace(pointing, `Shot ${number}`) : request
}
