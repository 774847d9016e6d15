/*
 * Ties each further view of an object to the setting that holds its picture and to the words shown
 * for it. The list is constant, so its ids and setting names stay literal types, and its texts are
 * looked up once, when the module loads.
 */
import { text } from '@/frontend/lib/language/text'

/** Further pictures of an object, by the side that they show. */
export const HUNYUAN_VIEW_SLOTS = [
  {
    id: 'back',
    setting: 'hunyuanBackImageUrl',
    label: text('Back view'),
    description: text('Optional rear view image.'),
  },
  {
    id: 'left',
    setting: 'hunyuanLeftImageUrl',
    label: text('Left view'),
    description: text('Optional left side view image.'),
  },
  {
    id: 'right',
    setting: 'hunyuanRightImageUrl',
    label: text('Right view'),
    description: text('Optional right side view image.'),
  },
  {
    id: 'top',
    setting: 'hunyuanTopImageUrl',
    label: text('Top view'),
    description: text('Optional top view image (v3.1).'),
  },
  {
    id: 'bottom',
    setting: 'hunyuanBottomImageUrl',
    label: text('Bottom view'),
    description: text('Optional bottom view image (v3.1).'),
  },
  {
    id: 'left-front',
    setting: 'hunyuanLeftFrontImageUrl',
    label: text('Left-front view'),
    description: text('Optional left-front 45° view image (v3.1).'),
  },
  {
    id: 'right-front',
    setting: 'hunyuanRightFrontImageUrl',
    label: text('Right-front view'),
    description: text('Optional right-front 45° view image (v3.1).'),
  },
] as const

/**
 * Derived from the slots and in their order, so that a slot added above is included here without a
 * second list to maintain.
 */
export const hunyuanViews = HUNYUAN_VIEW_SLOTS.map(({ setting }) => setting)
