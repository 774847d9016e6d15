import type { TimelineMedia } from '../cut-document/cut-types'

/** While something is dragged, browsers tell nobody what it is: what leaves the list of media is remembered here. */
export const draggedMedia: { current?: TimelineMedia } = {}
