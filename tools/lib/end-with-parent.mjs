// Ends this process soon after the one that has started it. npm hands a signal on to its shell alone, which
// dies without a word, and the journeys would go on for minutes.
const parent = process.ppid;

setInterval(() => {
  if (process.ppid !== parent) process.kill(process.pid);
}, 1000).unref();
