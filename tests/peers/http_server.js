// A web server for the tests of the HTTP client. Prints its port as soon as it listens.
'use strict';

const http = require('http');

const answers = {
    '/echo': (request, response, body) => {
        const { method, headers } = request;
        response.setHeader('Content-Type', 'application/json');
        response.end(JSON.stringify({ method, agent: headers['user-agent'], type: headers['content-type'],
            extra: headers['x-extra'], body }));
    },
    '/missing': (request, response) => {
        response.statusCode = 404;
        response.end('no such page');
    },
    '/endless': (request, response) => {
        const more = () => { while (response.write('x'.repeat(10000))); };
        response.on('drain', more);
        more();
    },
    '/silent': () => {},
    '/to-file': (request, response) => {
        response.writeHead(302, { Location: 'file:///etc/hostname' });
        response.end();
    },
    '/to-echo': (request, response) => {
        response.writeHead(302, { Location: '/echo' });
        response.end();
    },
    '/cut': (request, response) => {
        response.writeHead(200, { 'Content-Length': 100 });
        response.write('half');
        setTimeout(() => response.destroy(), 20);
    },
};

const server = http.createServer((request, response) => {
    let body = '';
    request.on('data', (data) => { body += data; });
    request.on('end', () => answers[request.url](request, response, body));
});
server.listen(0, '127.0.0.1', () => console.log(server.address().port));
