import type { GenerationTemplate } from './universe-prompts'

/** Asks for a scene in panels, so that every panel can become a picture or a clip of its own. */
export const panelizableScene: GenerationTemplate = {
  name: `Generate a title for one scene that can be told in panels.

The title should:
• describe the scene
• suggest its main action or conflict
• suit visual storytelling

Context: {context}

Return only the title, nothing else.`,

  description: `Write a scene script for storyboard images, short clips and reference-based video. Write panel blocks and nothing else.

FORMAT:
• Each block starts with the header "# Panel N: Title" on its own line, with N counting 1, 2, 3 …
• The next line is "Duration: Ns": positive seconds, decimals allowed. Choose them for the action and the dialogue, and keep to a total runtime if one is asked for.
• The beats follow.

EACH PANEL:
• One filmable line: shot size, subject, action and mood in one sentence. Name the main subject, and note expression, pose, lighting and surroundings.
• One speaking character at most. Dialogue stands on its own line, 8-12 words long, after the character's name and a colon.
• A distinct visual moment, unlike the panels beside it.

WHY: in storyboard images one line of a panel is one key frame. Later steps give each line that isn't empty, in order, to one panel after the other.

SEVERAL SHOTS: a panel meant for video (storyboard clips, short bursts, direct generation with character, place or item references) may go on with further shots, each on a line that begins with "CUT TO:". Never write timestamps or ranges of seconds.

No preamble, no summary, no lists of shots, and no headings but the panel headers.

EXAMPLE:
# Panel 1: The locked gate
Duration: 4s
Wide shot of Mara, soaked and out of breath, rattling an iron gate under a flickering street lamp.

# Panel 2: A voice inside
Duration: 5s
Close-up of Mara's face behind the bars, eyes wide with sudden hope, cold blue light from the left.
Mara: Somebody is in there. I can hear them singing.

EXAMPLE WITH SEVERAL SHOTS:
# Panel 3: Over the wall
Duration: 6.5s
Low angle on Mara climbing the wet wall, fingers slipping, rain against the lamp light.
CUT TO: Her boots landing in the tall grass of a dark garden, a lantern swinging behind her.

Context: {context}

Write a complete scene of 5-8 panels, with one line for each panel where possible.`,
}
