/** The compact form of a clip's prompt speaks of movement, pace and color in words of its own. */

export const CAMERA_MOVEMENTS = [
  'Slow Push-In',
  'Tracking Shot',
  'Dolly Out',
  'Crane Up',
  'Pan Left/Right',
  'Tilt Up/Down',
  'Static',
  'Steadicam Follow',
  'Drone Overhead',
  'Circular Arc',
  'Truck Left',
  'Truck Right',
  'Dolly In',
  'Dolly Back',
  'Orbit',
  'Handheld',
]

export const PACING_OPTIONS = [
  'Slow and deliberate',
  'Medium speed',
  'Fast kinetic',
  'Energetic medium-fast',
  'Measured slow build',
  'Dynamic tempo',
  'Smooth continuous',
  'Rapid bursts',
  'Standard dialogue tempo',
  'Relaxed documentary cadence',
]

export const COLOR_GRADING_OPTIONS = [
  'Cinematic',
  'Warm',
  'Cool',
  'Desaturated',
  'High Saturation',
  'Teal & Orange',
  'Monochrome',
  'Vintage',
  'Modern',
  'Natural',
  'Neutral filmic',
  'Warm contrast',
  'Cool contrast',
  'Punchy & saturated',
  'High contrast neo-noir',
  'Clean & crisp',
]
