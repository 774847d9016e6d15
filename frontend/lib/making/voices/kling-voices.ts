/** The provider's own voices, English ones first. */
// prettier-ignore
export const KLING_STOCK_VOICE_IDS = [
  'en_AOT', 'en_oversea_male1', 'en_girlfriend_4_speech02', 'en_chat_0407_5-1', 'en_uk_boy1', 'en_PeppaPig_platform',
  'en_calm_story1', 'en_uk_man2', 'en_reader_en_m-v1', 'en_commercial_lady_en_f-v1',
  'zh_genshin_vindi2', 'zh_zhinen_xuesheng', 'zh_tiyuxi_xuedi', 'zh_ai_shatang', 'zh_genshin_klee2',
  'zh_genshin_kirara', 'zh_ai_kaiya', 'zh_tiexin_nanyou', 'zh_girlfriend_1_speech02', 'zh_chat1_female_new-3',
  'zh_girlfriend_2_speech02', 'zh_cartoon-boy-07', 'zh_cartoon-girl-01', 'zh_you_pingjing', 'zh_ai_laoguowang_712',
  'zh_chengshu_jiejie', 'zh_zhuxi_speech02', 'zh_uk_oldman3', 'zh_laopopo_speech02', 'zh_heainainai_speech02',
  'zh_dongbeilaotie_speech02', 'zh_chongqingxiaohuo_speech02', 'zh_chuanmeizi_speech02',
  'zh_chaoshandashu_speech02', 'zh_ai_taiwan_man2_speech02', 'zh_xianzhanggui_speech02',
  'zh_tianjinjiejie_speech02', 'zh_diyinnansang_DB_CN_M_04-v2', 'zh_yizhipiannan-v1', 'zh_tianmeixuemei-v1',
  'zh_daopianyansang-v1', 'zh_mengwa-v1',
]
