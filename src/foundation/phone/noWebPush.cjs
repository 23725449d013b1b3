// Stands in for the browser library that the push package's web version imports by name.
module.exports = {};
