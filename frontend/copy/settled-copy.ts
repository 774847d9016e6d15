/** The Studio’s main words, as every control, message and article calls them. */
export const terms = `
English     | de                    | es                 | fr                 | it                   | ja             | pt
Universe    | Universum             | Universo           | Univers            | Universo             | ユニバース     | Universo
World       | Welt                  | Mundo              | Monde              | Mondo                | 世界           | Mundo
Character   | Figur                 | Personaje          | Personnage         | Personaggio          | キャラクター   | Personagem
Place       | Ort                   | Lugar              | Lieu               | Luogo                | 場所           | Local
Item        | Objekt                | Objeto             | Objet              | Oggetto              | アイテム       | Item
Lore        | Hintergrundgeschichte | Historia del mundo | Histoire           | Storia del mondo     | 世界設定       | História do mundo
Canon       | Canon                 | Canon              | Canon              | Canone               | 正史           | Canon
Book        | Buch                  | Libro              | Livre              | Libro                | 書籍           | Livro
Chapter     | Kapitel               | Capítulo           | Chapitre           | Capitolo             | 章             | Capítulo
Page        | Seite                 | Página             | Page               | Pagina               | ページ         | Página
Panel       | Panel                 | Viñeta             | Case               | Vignetta             | コマ           | Vinheta
Comic       | Comic                 | Cómic              | Bande dessinée     | Fumetto              | コミック       | Quadrinhos
Manga       | Manga                 | Manga              | Manga              | Manga                | マンガ         | Manga
Movie       | Film                  | Película           | Film               | Film                 | 映画           | Filme
Scene       | Szene                 | Escena             | Scène              | Scena                | シーン         | Cena
Script      | Drehbuch              | Guion              | Scénario           | Sceneggiatura        | 脚本           | Guião
Storyboard  | Storyboard            | Guion gráfico      | Storyboard         | Storyboard           | 絵コンテ       | Storyboard
Shot        | Einstellung           | Plano              | Plan               | Inquadratura         | ショット       | Plano
Take        | Take                  | Toma               | Prise              | Ripresa              | テイク         | Tomada
Frame       | Einzelbild            | Fotograma          | Image              | Fotogramma           | フレーム       | Imagem
Clip        | Clip                  | Clip               | Clip               | Clip                 | クリップ       | Clipe
Cut         | Schnitt               | Montaje            | Montage            | Montaggio            | 編集           | Montagem
Timeline    | Zeitleiste            | Línea de tiempo    | Timeline           | Timeline             | タイムライン   | Linha do tempo
Asset       | Asset                 | Activo             | Ressource          | Risorsa              | 素材           | Activo
Gallery     | Galerie               | Galería            | Galerie            | Galleria fotografica | ギャラリー     | Galeria
Collections | Sammlungen            | Colecciones        | Collections        | Raccolte             | コレクション   | Coleções
Inbox       | Posteingang           | Bandeja de entrada | Boîte de réception | Posta in arrivo      | 受信トレイ     | Caixa de entrada
Library     | Bibliothek            | Biblioteca         | Bibliothèque       | Biblioteca           | ライブラリー   | Biblioteca
Reference   | Referenz              | Referencia         | Référence          | Riferimento          | 参照           | Referência
Generate    | Generieren            | Generar            | Générer            | Genera               | 生成           | Gerar
Prompt      | Prompt                | Prompt             | Prompt             | Prompt               | プロンプト     | Prompt
Model       | Modell                | Modelo             | Modèle             | Modello              | モデル         | Modelo
Credits     | Guthaben              | Créditos           | Crédits            | Crediti              | クレジット     | Créditos
Template    | Vorlage               | Plantilla          | Modèle             | Template             | テンプレート   | Modelo
Voice       | Stimme                | Voz                | Voix               | Voce                 | ボイス         | Voz
Workflow    | Workflow              | Flujo de trabajo   | Flux de travail    | Flusso di lavoro     | ワークフロー   | Fluxo de trabalho
Production  | Produktion            | Producción         | Production         | Produzione           | 制作           | Produção
Draft       | Entwurf               | Borrador           | Brouillon          | Bozza                | ドラフト       | Rascunho
Approve     | Genehmigen            | Aprobar            | Approuver          | Approvare            | 承認する       | Aprovar
Export      | Exportieren           | Exportar           | Exporter           | Esporta              | 書き出す       | Exportar
Ravo        | Ravo                  | Ravo               | Ravo               | Ravo                 | Ravo           | Ravo
BACKGROUND  | HINTERGRUND           | FONDO              | ARRIÈRE-PLAN       | SFONDO               | バックグランド | FUNDO
CHARACTERS  | FIGUREN               | PERSONAJES         | PERSONNAGES        | PERSONAGGI           | キャラクター   | PERSONAGENS
COMPOSITION | ZUSAMMENSETZUNG       | COMPOSICIÓN        | COMPOSITION        | COMPOSIZIONE         | コンポジション | COMPOSIÇÃO
`

/** Texts whose wording is settled, sign for sign. */
export const settled: Record<string, Record<string, string>> = {
  de: {
    'Pause {0}': '{0} pausieren',
    'View your channel': 'Kanal ansehen',
    'Keep Tembrel open until it finishes.': 'Lass Tembrel bis zum Abschluss geöffnet.',
    '3D Model Generation': '3D-Modellgenerierung',
    'Video saved on your Mac · no cloud minutes used':
      'Video auf deinem Mac gesichert · keine Online-Minuten verbraucht',
    'Saving version…': 'Version wird gespeichert…',
    '{0} min {1} sec': '{0} Min. {1} Sek.',
    'Choose lighting': 'Beleuchtung auswählen',
    'Search cuts…': 'Schnitte suchen…',
    'Render location': 'Renderort',
    Earlier: 'Verlauf',
    '{0} remaining out of {1} included this month': 'Diesen Monat noch {0} von {1} verfügbar',
    'Page {0} of {1}': 'Seite {0} von {1}',
    'Render on this Mac': 'Auf diesem Mac rendern',
  },
  es: {
    'View your channel': 'Ver tu canal',
    'Search cuts…': 'Buscar montajes…',
    'After your allowance, extra export minutes cost $0.05/min from Tembrel credits, billed by the second. You see the price before confirming.':
      'Tras agotar tu cuota, los minutos adicionales cuestan 0,05 USD/min en créditos Tembrel, facturados por segundo. Verás el precio antes de confirmar.',
    'On this Mac · free': 'En este Mac · gratis',
    '{0} remaining out of {1} included this month': '{0} restantes de {1} incluidos este mes',
    'View {0} profile image': 'Ver imagen de perfil {0}',
    'Ask Ravo': 'Preguntar a Ravo',
    'Export again': 'Volver a exportar',
    'Saving version…': 'Guardando versión…',
    'Selecting object…': 'Seleccionando objeto…',
    'Click the object you want to change.': 'Haz clic en el objeto que quieras cambiar.',
    'Which panel carries the most weight here?': '¿Qué viñeta tiene más impacto aquí?',
    'Local rendering unavailable': 'Renderizado local no disponible',
    'Close this attempt and return ${0} to the creator.': 'Cerrar este intento y devolver ${0} al creador.',
  },
  fr: {
    'Describe how this character speaks': 'Décris la façon de parler de ce personnage',
    'Click the object you want to change.': 'Cliquez sur l’objet à modifier.',
    'Pause {0}': 'Mettre {0} en pause',
    'Saving version…': 'Enregistrement de la version…',
    'Scene {0}: {1}': 'Scène {0} : {1}',
    '{0} remaining out of {1} included this month': '{0} restantes sur {1} incluses ce mois-ci',
    'Image Upscaling': 'Agrandissement d’images',
    'Agent Chat': 'Conversation avec Ravo',
    'Which panel carries the most weight here?': 'Quelle case a le plus d’impact ici ?',
    'Suggest details from lore': 'Suggérer des détails à partir de l’univers',
    'Choose {0} color': 'Choisir la couleur {0}',
    'Only me': 'Seulement moi',
    Earlier: 'Historique',
  },
  it: {
    'Close on-set panel': 'Chiudi il pannello del set',
    'Leave this set with unsaved changes?': 'Uscire dal set senza salvare le modifiche?',
    'Saving set…': 'Salvataggio del set…',
    'Couldn’t save set changes.': 'Impossibile salvare le modifiche al set.',
    '{0} of {1} panels have art': '{0} vignette su {1} contengono un’immagine',
    '{0}, the world': 'Il mondo di {0}',
    'Agent Chat': 'Conversazione con Ravo',
    'View your channel': 'Visualizzare il canale',
    '{0} mode': 'Modalità {0}',
    'Place {0} on the work floor': 'Posiziona {0} sul piano di appoggio',
    'Opening another version discards unsaved staging, camera edits and captured videos for this set.':
      'Se apri un’altra versione, perderai i video acquisiti in questo set e le modifiche non salvate alla messa in scena e alle camere.',
    'Click the object you want to change.': 'Fai clic sull’oggetto da modificare.',
    'Disconnect {0}?': 'Scollegare {0}?',
    'Export again': 'Esporta di nuovo',
    'Send invite': 'Invia invito',
  },
  ja: {
    'Couldn’t place the models in this view. Try another view or description.':
      'このビューではモデルを配置できませんでした。別のビューまたは指示で試してください。',
    'Add assets': '素材を追加',
    'Placing models…': 'モデルを配置中…',
    '{0} of {1} panels have art': '{1} コマ中 {0} コマに画像があります',
    '{0} min {1} sec': '{0}分{1}秒',
    'Page {0} of {1}': '{1} ページ中 {0} ページ',
    '{0} remaining out of {1} included this month': '今月の枠{1}のうち残り{0}',
    Earlier: '履歴',
    'Work floor tools': '作業床面のツール',
    'Placement preview': '配置プレビュー',
    'Scene {0}: {1}': 'シーン{0}：{1}',
  },
  pt: {
    'Opening set…': 'A abrir o cenário…',
    'Choose model': 'Escolher modelo',
    'Keep Tembrel open until it finishes.': 'Mantenha o Tembrel aberto até terminar.',
    'Agent Chat': 'Conversa com o Ravo',
    'Shot {0} duration': 'Duração do plano {0}',
    '{0} items selected': '{0} elementos selecionados',
    '{0} plan': 'Plano {0}',
    '{0} of {1} panels have art': '{0} de {1} vinhetas com imagem',
    '{0}% complete': '{0}% completo',
    'Page {0} of {1}': 'Página {0} de {1}',
    'Placing models…': 'A posicionar modelos…',
    'Invitation accepted': 'Convite aceite',
    'Save frame': 'Guardar imagem',
  },
}
