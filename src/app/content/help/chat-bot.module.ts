import { NgModule } from '@angular/core';
import { ChatBotComponent } from './chat-bot.component';

/** Brings the chat button to a page. */
@NgModule({ imports: [ChatBotComponent], exports: [ChatBotComponent] })
export class ChatBotModule {}
