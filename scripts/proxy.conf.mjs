// The development server serves everything but the settings: those come from the stand-in server, which knows its own
// address.
export default { '/settings.js': { target: process.env.STAND_IN_SERVER } };
