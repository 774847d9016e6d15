/** A face in a film, as `POST /api/detect-faces` finds it. */
export interface DetectedFace {
  /** From 0, left to right. */
  id: number
  /** In parts of the picture's width and height. */
  bbox: { x: number; y: number; width: number; height: number }
}

export interface DetectFacesRequest {
  video_url: string
  /** In seconds. Of shorter films, the last picture is looked at. */
  frame_time: number
}

export interface DetectFacesResult {
  success: boolean
  faces: DetectedFace[]
}
