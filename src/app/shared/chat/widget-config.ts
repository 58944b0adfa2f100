/*
 * Turns the chat's present situation into the flat record that the widget's script reads from
 * `window`. The builder changes nothing on the page itself: it reads the address through the
 * caller's `query` function, and the caller publishes the result. Language, place and environment
 * each decide some of the entries.
 */
import type { ContextData } from '../../core/context/init/init-document';
import { DEFAULT_COLORS } from '../../ui/theme/theme-color.service';
import { BUILD_SETTINGS } from '../../util/build-settings';
import { localized } from '../../util/localized';

/** The record that the chat widget's script reads. Its names and text flags are the widget's. */
export type WidgetConfig = Record<string, string | null>;

/**
 * Optional, since the property is missing until the chat is first configured.
 */
declare global {
  interface Window {
    SSconfigwidget?: WidgetConfig;
  }
}

/**
 * Goes into the record and is also the element id by which the chat service finds the drawn
 * widget, so both have to agree.
 */
export const WIDGET_ID = 'chat-widget';

export interface ChatSituation {
  brand: ContextData['brand'];
  /** In the native shell or in the brand app's ordering browser. */
  inApp: boolean;
  production: boolean;
  language: string | null | undefined;
  state: string;
  headerVisible: string;
  /**
   * When empty, the record gets no `uid` key at all.
   */
  userId?: string;
  /** Reads the page's query. */
  query(name: string): string | null;
}

/** The widget knows two languages. */
export function widgetLanguage(language: string | null | undefined): string {
  // The match is exact: "zh" gives zh_HK, while null or any other code gives en_US.
  return language === 'zh' ? 'zh_HK' : 'en_US';
}

export function widgetConfig(situation: ChatSituation): WidgetConfig {
  const { brand, inApp, production, language, userId, query } = situation;
  const colour = brand?.colors?.primary ?? DEFAULT_COLORS.primary;
  const { chat } = BUILD_SETTINGS;
  // Picks the bot, session address and key together, so the two environments do not mix.
  const engine = production ? chat.production : chat.test;
  // A query parameter without a value counts as absent. The trim covers a brand without a name,
  // which leaves plain "Live Chat". The page id gets its "_app" ending just for production inside
  // the app.
  return {
    id: WIDGET_ID,
    default_lang: query('default_lang') || widgetLanguage(language),
    header_title:
      `${localized(brand, language)} ${language === 'zh' ? '線上支援' : 'Live Chat'}`.trim(),
    primary_colour: colour,
    pill_colour: colour,
    launcher_icon_style: 'width:10px;height:10px;',
    position: '-100px,0px',
    bot_id: engine.botId,
    page_id: inApp && production ? `${chat.pageId}_app` : chat.pageId,
    header_visible: situation.headerVisible,
    open_triggers: '',
    default_state: situation.state,
    launcher_icon: '',
    chat_avatar: chat.avatar,
    api_url: engine.sessionUrl,
    persist_user: 'dynamic',
    api_key: engine.apiKey,
    ga_enabled: 'false',
    close_window: 'true',
    file_upload: 'true',
    ...(userId && { uid: userId }),
    begin_payload: query('begin_payload') || null,
    begin_context: query('begin_context') || null,
    chatbot_window_height: '100%',
    generic_arrow_button_size: '35px',
    generic_facebook_aspect_ratio: 'true',
    ...(inApp && { uid_prefix: 'app' }),
    generic_title_bg_color: '#f1f0f0',
    [environmentMarker(situation)]: production ? 'prod' : 'dev',
  };
}

/** The chat service expects these three spellings. */
function environmentMarker({ inApp, production }: ChatSituation): string {
  // Exactly one of the keys is set. A browser uses the first in both environments; the app gets
  // `persist_user_dev` with "prod" in production and `persist_user_env` with "dev" otherwise.
  if (!inApp) return 'persis_user_dev';
  return production ? 'persist_user_dev' : 'persist_user_env';
}
