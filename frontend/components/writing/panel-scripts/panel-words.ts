import { text } from '@/frontend/lib/language/text'

const ofChapters = {
  begin: text('Add a panel to begin.'),
  add: text('Add panel'),
  remove: text('Delete panel'),
  removeOne: text('Delete panel {0}'),
  one: text('Panel {0}'),
  title: text('Panel title'),
  titleOfOne: text('Panel {0} title'),
  scriptOfOne: text('Panel {0} script'),
}

const ofScenes: typeof ofChapters = {
  begin: text('Add a scene panel to begin.'),
  add: text('Add scene panel'),
  remove: text('Delete scene panel'),
  removeOne: text('Delete scene panel {0}'),
  one: text('Scene panel {0}'),
  title: text('Scene panel title'),
  titleOfOne: text('Scene panel {0} title'),
  scriptOfOne: text('Scene panel {0} script'),
}

/** Only English calls the panels of a film’s script as it calls those of a comic. */
export const panelWords = (isScene: boolean) => (isScene ? ofScenes : ofChapters)
