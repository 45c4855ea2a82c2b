// The real Socket.IO server for the tests: socketio_server.js <port, 0 = any free one> [secure]
// Prints the port as soon as it listens and, when secure, the file of its certificate.
'use strict';

const fs = require('fs');
const http = require('http');
const https = require('https');
const { Server } = require('socket.io');

const [port, secure] = process.argv.slice(2);
const certificate = secure ? `${process.env.PEERS_CACHE}/certificate.pem` : '';
const webServer = secure
    ? https.createServer({
        cert: fs.readFileSync(certificate),
        key: fs.readFileSync(`${process.env.PEERS_CACHE}/key.pem`),
    })
    : http.createServer();
const io = new Server(webServer, { pingInterval: 500, pingTimeout: 2000, maxHttpBufferSize: 4e6 });

let remembered = null;

io.use((socket, next) => {
    next(socket.handshake.auth.token === 'wrong' ? new Error('unknown token') : undefined);
});
io.on('connection', (socket) => {
    socket.on('echo', (...args) => socket.emit('echo', ...args));
    socket.on('remember', (value) => { remembered = value; });
    socket.on('recall', () => socket.emit('recall', remembered));
    socket.on('kick me', () => socket.disconnect(true));
});

webServer.listen(Number(port), '127.0.0.1', () => console.log(webServer.address().port, certificate));
