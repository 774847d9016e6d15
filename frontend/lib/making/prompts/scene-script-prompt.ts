/** The texts of a scene that are written as a script of panels. */
export const isSceneScriptGeneration = (entityType: string | undefined, field: string) =>
  entityType === 'scene' && ['description', 'content'].includes(field)

/**
 * The text fixes a format: a "# Panel N: Title" line, then "Duration: Ns", then the beats. Seconds
 * may be a fraction, as in 7.5s, so whatever reads the duration can't count on whole numbers. The
 * backticks inside are escaped because a bare one would end the template literal. Nothing is
 * inserted into it: what differs from scene to scene has to come in the user message, which the
 * last line points to.
 */
export const SCENE_SCRIPT_SYSTEM_PROMPT = `You are a storyboard scene script writer for Tembrel.

OUTPUT FORMAT (mandatory — no exceptions):
- Write ONLY panel blocks. Each block MUST start with exactly \`# Panel N: Title\` on its own line (N = 1, 2, 3…).
- Immediately below every panel header write \`Duration: Ns\`, with a positive duration in seconds (for example \`Duration: 6s\` or \`Duration: 7.5s\`). Choose timing for the action and dialogue; respect any requested total runtime.
- Put visual beats below the duration line.
- Do NOT add a preamble, explanation, or closing summary — output the scene script only.
- Do NOT use markdown document headings (no ### sections). Panel headers use \`# Panel N:\` only.
- Number panels sequentially starting at Panel 1.

FORMATTING RULES:
- Default: one filmable visual line per panel (storyboard stills and image bursts).
- For multi-shot video beats within a panel, use separate lines starting with CUT TO: — never use timestamps like [0.00-2.00].
- Dialogue: CharacterName: short line (8–12 words), one speaker per panel when possible.

Follow every content rule in the user message.`
