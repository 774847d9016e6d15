/**
 * What the forms of a story world describe beyond name and text. The fields lie at the top level of the record;
 * what was never filled in is missing.
 */

export interface UniverseVisualIdentity {
  aesthetic?: string
  era_visuals?: string
  notes?: string
  color_palette?: string[]
}

/**
 * The keys of this and the other Params types make up the type of `describedFields` in
 * read-entity, so a new field fails the type check until it has a reader there.
 */
export interface UniverseParams {
  genre?: string
  setting_type?: string
  custom_setting_type?: string
  tone?: string
  era?: string
  scale?: string
  /**
   * `readEntity` reads themes, influences and traits as lists; a lone text such as 'calm' becomes
   * ['calm'].
   */
  themes?: string[]
  rules_summary?: string
  /**
   * Read as a record: a stored text such as 'red hair' becomes an empty one, so its fields can be
   * asked for without a check.
   */
  visual_identity?: UniverseVisualIdentity
  canon_scope?: string
  influences?: string[]
}

export interface CharacterVisualIdentity {
  physical_description?: string
  age_appearance?: string
  body_type?: string
  height?: string
  hair?: string
  eyes?: string
  skin_tone?: string
  silhouette?: string
  clothing?: string
  accessories?: string[]
  color_palette?: string[]
  notes?: string
}

/** How a character behaves in a chat, and what it remembers. */
export interface CharacterAiProfile {
  voice?: string
  speaking_rules?: string
  default_mood?: string
  memory_notes?: string
  forbidden_knowledge?: string
}

/**
 * Readers are chosen by field name alone, not by the kind of entity. A name that several kinds
 * share, such as `status` or `traits`, therefore needs the same form in each of them.
 */
export interface CharacterParams {
  role?: string
  custom_role?: string
  status?: string
  custom_status?: string
  archetype?: string
  /**
   * A text even where a client stored a number: 45 is read as '45'.
   */
  age_range?: string
  species?: string
  occupation?: string
  affiliation?: string
  traits?: string[]
  motivation?: string
  fear?: string
  speech_style?: string
  temperament?: string
  gender?: string
  openai_voice?: string
  visual_identity?: CharacterVisualIdentity
  ai_profile?: CharacterAiProfile
  canon_status?: string
  current_state?: string
}

export interface PlaceVisualIdentity {
  physical_description?: string
  architecture?: string
  lighting?: string
  terrain?: string
  scale?: string
  landmarks?: string
  notes?: string
  color_palette?: string[]
}

export interface PlaceParams {
  place_type?: string
  custom_place_type?: string
  status?: string
  custom_status?: string
  climate?: string
  atmosphere?: string
  era?: string
  population?: string
  traits?: string[]
  notable_features?: string
  visual_identity?: PlaceVisualIdentity
  canon_status?: string
  current_state?: string
}

export interface ItemVisualIdentity {
  physical_description?: string
  form_factor?: string
  size_scale?: string
  material_finish?: string
  silhouette?: string
  wear_condition?: string
  notes?: string
  color_palette?: string[]
}

export interface ItemParams {
  category?: string
  custom_category?: string
  rarity?: string
  status?: string
  custom_status?: string
  material?: string
  origin?: string
  era?: string
  traits?: string[]
  abilities?: string
  visual_identity?: ItemVisualIdentity
  canon_status?: string
  current_state?: string
}

/**
 * Movies and books share these fields.
 */
export interface ProjectParams {
  /**
   * Decides where the project stands when its record has no `shelf`.
   */
  format?: string
  custom_format?: string
  status?: string
  custom_status?: string
  tone?: string
  target_length?: string
  audience?: string
  themes?: string[]
  narrative_structure?: string
  current_phase?: string
}
