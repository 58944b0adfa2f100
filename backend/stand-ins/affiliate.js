// Stands in for the affiliate script. The queue that the application fills is all that tests read.
