// A chunk of its own, fetched only when somebody opens the console.
export { default as VConsole } from 'vconsole';
